namespace Vorlane;

/// <summary>
/// Telegraph of the light king's ring attack: a brush stroke that runs from his hand to the position where the ring will burst,
/// and then round that position.
/// </summary>
public sealed class FlungRing : Component
{
    const float WriteTime = .3f, Around = 5.9f; // seconds to draw the stroke; angle that it covers round the ring, in radians
    const int Corners = 14;

    [Authored(Main = true)] readonly Line stroke = null!;
    [Authored] readonly float radius = 2.4f, apart = 1.6f, inward = .24f, bow = .2f;

    // Width of the stroke, as a fraction of its full width, until its ring is the next to burst.
    [Authored] readonly float thin = .4f;

    SceneObject? hand;
    float written, pressed, width;

    /// <summary>True if this ring is the next to burst. Its stroke is then drawn at full width.</summary>
    public bool IsNext { get; set; }

    /// <summary>
    /// Starts to draw the stroke from this hand to where this object is. The stroke stays thin until this ring is the next to
    /// burst: see <see cref="IsNext"/>.
    /// </summary>
    public void DrawFrom(SceneObject hand) => (this.hand, written, pressed, IsNext) = (hand, 0, 0, false);

    /// <summary>Remembers the full width of the stroke.</summary>
    protected override void Wake() => width = stroke.Width;

    /// <summary>Draws the stroke again, because the hand moves, and adapts its width.</summary>
    protected override void LateUpdate()
    {
        if (hand is null) return;
        written = Math.Min(written + Time.Delta / WriteTime, 1);
        pressed = Math.Clamp(pressed + (IsNext ? Time.Delta : -Time.Delta) / WriteTime, 0, 1);
        stroke.Width = width * float.Lerp(thin, 1, pressed);
        var (center, toHand) = (Object.Position2D, hand.Position2D - Object.Position2D);
        float far = Math.Max(toHand.Length(), radius + .1f), side = MathF.CopySign(1, hand.Parent!.Position2D.X - hand.Position2D.X);
        // Where a tangent from the hand touches the ring, on the outside.
        float meets = MathF.Atan2(toHand.Y, toHand.X) + side * MathF.Acos(radius / far);
        Span<Vector2> line = stackalloc Vector2[Corners];
        for (int i = 2; i < line.Length; i++)
        {
            float part = written * (i - 2) / (line.Length - 3);
            var (sin, cos) = MathF.SinCos(meets + side * Around * part);
            line[i] = center + radius * (1.08f - inward * part) * new Vector2(cos, sin);
        }
        line[0] = hand.Position2D - toHand / far * Math.Min(apart, far - radius);
        line[1] = Vector2.Lerp(line[0], line[2], .5f) + bow * (line[2] - center);
        stroke.SetPoints(line);
    }
}
