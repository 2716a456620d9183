namespace Vorlane;

/// <summary>Passes the length, start and direction of a line to its shader, and the seconds since the line was enabled.</summary>
public sealed class LineRendererShaderHelper : Component
{
    [Authored(Main = true)] readonly int orderInLayer;

    Line lr = null!;
    float seen;

    /// <summary>Finds the line on the same object.</summary>
    protected override void Wake() => lr = Get<Line>()!;

    /// <summary>Restarts the time that the shader gets.</summary>
    protected override void OnEnabled() => seen = 0;

    /// <summary>Updates the values of the line's shader.</summary>
    protected override void LateUpdate()
    {
        seen += Time.Delta;
        lr.Order = orderInLayer;
        lr.Values.Set("_LineLength", lr.Length);
        lr.Values.Set("_LineTime", seen);
        if (lr.Count < 2) return;
        var (start, end) = (lr.WorldPosition(0), lr.WorldPosition(lr.Count - 1));
        var direction = start == end ? Vector2.UnitX : Vector2.Normalize(end - start);
        lr.Values.Set("_LineStart", new Vector4(start, direction.X, direction.Y));
    }
}
