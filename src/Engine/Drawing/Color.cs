using System.Globalization;

namespace Vorlane.Engine;

/// <summary>A colour of red, green, blue and alpha, each from 0 to 1. Not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);

    /// <summary>Completely transparent.</summary>
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>The background colour of the game.</summary>
    public static readonly Color Paper = new(.965f, .94f, .87f);

    /// <summary>Almost black, like ink. The usual colour of text.</summary>
    public static readonly Color Ink = new(.1f, .1f, .12f);

    /// <summary>A dark, warm grey.</summary>
    public static readonly Color Grey = new(.36f, .345f, .32f);

    /// <summary>A dark red.</summary>
    public static readonly Color Cinnabar = new(.74f, .1f, .07f);

    /// <summary>A bright red with some orange.</summary>
    public static readonly Color Vermilion = new(.93f, .17f, .05f);

    /// <summary>A dark, bluish green.</summary>
    public static readonly Color Jade = new(.1f, .47f, .42f);

    static readonly Dictionary<string, Color> named = new()
    {
        ["ink"] = Ink, ["paper"] = Paper, ["grey"] = Grey, ["cinnabar"] = Cinnabar, ["vermilion"] = Vermilion, ["jade"] = Jade,
        ["white"] = White, ["black"] = new(0, 0, 0), ["red"] = new(.8f, .12f, .08f),
        ["orange"] = new(.87f, .45f, .1f), ["yellow"] = new(.85f, .65f, .1f),
        ["green"] = new(.2f, .5f, .2f), ["blue"] = new(.15f, .35f, .6f), ["purple"] = new(.45f, .2f, .5f),
    };

    /// <summary>
    /// Parses "#rrggbb", "#rrggbbaa", a name such as "jade", or "jade 40" for an alpha of 40 percent. Names are in lower case.
    /// Returns null for any other text.
    /// </summary>
    public static Color? Parse(ReadOnlySpan<char> text)
    {
        if (!text.StartsWith('#')) return Named(text);
        if (text.Length is not (7 or 9)) return null;
        if (!uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value)) return null;
        if (text.Length == 7) value = value << 8 | 255;
        return new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    static Color? Named(ReadOnlySpan<char> text)
    {
        int space = text.IndexOf(' ');
        var name = space < 0 ? text : text[..space];
        if (!named.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var color)) return null;
        if (space < 0) return color;
        return int.TryParse(text[space..], CultureInfo.InvariantCulture, out int percent) ? color.WithAlpha(percent / 100f) : null;
    }

    /// <summary>Returns the same colour with another alpha, from 0 to 1.</summary>
    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Returns a mix of two colours. fraction: 0 for the first one, 1 for the second.</summary>
    public static Color Lerp(Color a, Color b, float fraction) =>
        new(float.Lerp(a.R, b.R, fraction), float.Lerp(a.G, b.G, fraction), float.Lerp(a.B, b.B, fraction), float.Lerp(a.A, b.A, fraction));

    /// <summary>Returns the colour multiplied by its alpha, as vertices need it.</summary>
    public Vector4 Premultiplied() => new(R * A, G * A, B * A, A);

    /// <summary>Returns the colour as four bytes: red in the lowest one, then green, blue and alpha. It isn't premultiplied.</summary>
    public uint Bytes() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + .5f);
}
