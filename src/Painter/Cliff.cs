namespace Vorlane.Painter;

/// A rock as it is cut with the side of the brush: paper stays bare where light falls, from the right, and what turns from it is one wet mass. Folds
/// leave the ridge to both sides; below each of them the strokes turn with the plane, and run dry. Mist lies at its foot.
/// ridge: where light and shade meet, from the top down.
sealed class Cliff(InkCanvas canvas, Vector2[] corners, Vector2[] ridge, float ink, float seed)
{
    static readonly Vector2 Shade = Vector2.Normalize(new(-.8f, .6f)); // the way that light goes

    readonly float broad = 3 * Math.Abs(Area(corners)) / Length(corners); // from one fold to the next, in pixels
    readonly Dice dice = new((uint)(seed * 31) + 7);
    Vector2[] outline = [];
    float top, foot;

    public void Paint()
    {
        outline = Chipped.Outline(corners, .3f * broad, .25f, .08f, dice);
        (top, foot) = (outline.Min(static corner => corner.Y), outline.Max(static corner => corner.Y));
        var (left, right) = (outline.Min(static corner => corner.X), outline.Max(static corner => corner.X));
        for (int y = Math.Max(0, (int)top); y < Math.Min(canvas.Height, foot + 1); y++)
            for (int x = Math.Max(0, (int)left); x < Math.Min(canvas.Width, right + 1); x++)
            {
                var at = new Vector2(x + .5f, y + .5f);
                var (depth, outward) = InkCanvas.Depth(outline, at);
                float held = depth - Lost(at, outward);
                if (held > -.5f) canvas.Lay(y * canvas.Width + x, InkAt(at, depth, outward), Math.Min(held + .5f, 1));
            }
        Contour();
        Moss();
    }

    /// So many pixels of its border are missing: it is chipped, and towards the light the brush ran dry there.
    float Lost(Vector2 at, Vector2 outward)
    {
        float lit = Noise.SmoothStep(.1f, .8f, -Vector2.Dot(outward, Shade)), along = MathF.Atan2(-outward.Y, outward.X);
        return broad * (.015f * Noise.At(at.X * .11f, at.Y * .11f) + .26f * lit * Math.Max(0, AxeCut.Hair(at, along) - .42f));
    }

    float InkAt(Vector2 at, float depth, Vector2 outward)
    {
        float aside = at.X - RidgeAt(at.Y);
        int side = aside + .12f * broad * (AxeCut.Hair(at, -.25f) - .5f) > 0 ? 1 : -1; // the brush has frayed there
        float away = Math.Abs(aside) / broad, mist = Mist(at);
        var (down, own) = Fold(at.Y + broad * (.35f * Jagged(aside * 2.3f, 3) - (side > 0 ? .7f : 1) * away), side + 5);
        float hidden = Math.Max(0, Vector2.Dot(outward, Shade)) * Noise.SmoothStep(.8f * broad, 0, depth);
        float load = side > 0 ? .35f + .45f * own - .75f * down - .2f * away + .9f * hidden : 1.15f - (.45f + .5f * own) * down - .15f * away;
        return ink * (1 - .75f * mist) * ((side > 0 ? .09f : .3f) + AxeCut.Ink(at, side * (.1f + .5f * own), load - .4f * mist));
    }

    /// How far down from a fold to the next one a place is, and a number of its own.
    (float Down, float Own) Fold(float y, float side)
    {
        float at = y / broad, cell = MathF.Floor(at), border = Border(cell);
        if (at < border) border = Border(--cell);
        return ((at - border) / (Border(cell + 1) - border), Noise.At(cell, 100 * side + MathF.Floor(seed)));

        float Border(float i) => i + .7f * Noise.At(i, 50 * side + MathF.Floor(seed));
    }

    /// -.5 to .5: rock breaks in straight pieces.
    float Jagged(float along, float side)
    {
        float at = along / broad, cell = MathF.Floor(at), row = side * 20 + MathF.Floor(seed);
        return float.Lerp(Noise.At(cell, row), Noise.At(cell + 1, row), at - cell) - .5f;
    }

    /// Where light and shade meet at this height.
    float RidgeAt(float y)
    {
        int next = 1;
        while (next < ridge.Length - 1 && ridge[next].Y < y) next++;
        var (from, to) = (ridge[next - 1], ridge[next]);
        float straight = float.Lerp(from.X, to.X, Math.Clamp((y - from.Y) / (to.Y - from.Y), 0, 1));
        return straight - broad * (.5f * Jagged(y * 1.7f, 1) + .14f * Jagged(y * 6, 2));
    }

    float Mist(Vector2 at) => Noise.SmoothStep(.35f, 1, (at.Y - top) / (foot - top));

    /// Only where it turns from the light, and even there it comes and goes.
    void Contour()
    {
        int turns = MathF.Sign(Area(outline));
        Vector3[] line = [.. outline.Append(outline[0]).Select((corner, i) =>
        {
            var way = Vector2.Normalize(outline[(i + 1) % outline.Length] - outline[(i + outline.Length - 1) % outline.Length]);
            float turned = turns * Vector2.Dot(new Vector2(way.Y, -way.X), Shade), press = Noise.At(i * .4f, seed + 3);
            return new Vector3(corner, .12f * broad * Math.Max(0, turned) * Math.Max(0, press - .35f) * (1 - Mist(corner)));
        })];
        canvas.Stroke(line, new Brush { Ink = 2 * ink, Rim = 0, Dry = .3f, DryStart = .2f, Wobble = .3f });
    }

    static float Area(Vector2[] line) => line.Select((corner, i) => (corner, next: line[(i + 1) % line.Length]))
        .Sum(static side => side.corner.X * side.next.Y - side.corner.Y * side.next.X) / 2;

    static float Length(Vector2[] line) => line.Select((corner, i) => Vector2.Distance(corner, line[(i + 1) % line.Length])).Sum();

    /// A few wet dots on the ridge, some together.
    void Moss()
    {
        for (int i = 1; i < ridge.Length - 1; i++)
            for (int dot = dice.Range(-3, 6); dot > 0; dot--)
            {
                float y = ridge[i].Y - dice.Range(0f, .2f) * broad, half = dice.Range(1.2f, 3.4f);
                var at = new Vector2(RidgeAt(y) + dice.Range(-3f, 7), y);
                if (InkCanvas.Depth(outline, at).Depth > 2 * half)
                    canvas.Stroke([new(at, half), new(at + new Vector2(half, half * .4f), half * .8f)],
                        new Brush { Ink = 2.4f * (1 - Mist(at)), Rim = 0 });
            }
    }
}
