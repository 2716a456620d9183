using System.Globalization;

namespace Vorlane.Engine;

/// Red, green, blue and opacity, each from 0 to 1; colour is not yet multiplied by opacity.
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// Where nothing is painted.
    public static readonly Color Paper = new(.965f, .94f, .87f);

    /// "#rrggbb" or "#rrggbbaa".
    public static Color? Parse(string text)
    {
        if (text.Length is not (7 or 9) || text[0] != '#') return null;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value)) return null;
        if (text.Length == 7) value = value << 8 | 255;
        return new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color a, Color b, float part) =>
        new(float.Lerp(a.R, b.R, part), float.Lerp(a.G, b.G, part), float.Lerp(a.B, b.B, part), float.Lerp(a.A, b.A, part));

    /// Multiplied by the opacity, as vertices carry it.
    public Vector4 Premultiplied() => new(R * A, G * A, B * A, A);

    /// Four bytes, red in the lowest.
    public uint Bytes() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + .5f);
}
