namespace Vorlane.Engine;

/// <summary>A constant, or a value that changes over the length of a sound.</summary>
readonly struct Envelope
{
    readonly float constant;
    readonly (float Time, float Value)[]? points;

    Envelope(float value) => constant = value;
    public Envelope(params (float Time, float Value)[] points) => this.points = points;

    public static implicit operator Envelope(float value) => new(value);

    /// <summary>Whether the value changes during the sound.</summary>
    public bool Varies => points is { Length: > 1 };

    /// <summary>The value at the start of the sound.</summary>
    public float Start => points is null ? constant : points[0].Value;

    /// <summary>Returns the value at this fraction of the sound's length, from 0 to 1.</summary>
    public float At(float fraction)
    {
        if (points is null) return constant;
        if (fraction <= points[0].Time) return points[0].Value;
        for (int i = 1; i < points.Length; i++)
            if (fraction < points[i].Time) return Between(points[i - 1], points[i], fraction);
        return points[^1].Value;
    }

    // Between two positive values the curve is exponential, because the ear hears ratios.
    static float Between((float Time, float Value) a, (float Time, float Value) b, float time)
    {
        float fraction = (time - a.Time) / (b.Time - a.Time);
        return a.Value > 0 && b.Value > 0 ? a.Value * MathF.Pow(b.Value / a.Value, fraction) : float.Lerp(a.Value, b.Value, fraction);
    }
}
