using System.Globalization;
using System.Text;

namespace Vorlane.Engine;

/// How a letter is written. Link: the number of the link it belongs to, or -1.
readonly record struct LetterStyle(float Size, Color? Color, int Link);

// Reads a text with tags: <color=red>, <#RRGGBB>, <size=40> and <link="id"> hold until their closing tag.
// Links keep a colour of their own that can be read on paper, and no size is smaller than the least.
// One that closes nothing is passed over; what is no tag at all is written as it stands, and so is everything without a list for links.
ref struct Markup(string text, float size, float leastSize, List<string>? links)
{
    static readonly Color linked = new(.13f, .36f, .52f);

    readonly List<Color> colors = [];
    readonly List<float> sizes = [];
    int next, link = -1;

    public bool Read(out Rune character, out LetterStyle style)
    {
        while (links is not null && next < text.Length && text[next] == '<' && ReadTag()) { }
        (character, style) = (default, default);
        if (next >= text.Length) return false;
        Rune.DecodeFromUtf16(text.AsSpan(next), out character, out int length);
        next += length;
        style = new(sizes.Count > 0 ? sizes[^1] : size, link >= 0 ? linked : colors.Count > 0 ? colors[^1] : null, link);
        return true;
    }

    bool ReadTag()
    {
        int end = text.AsSpan(next).IndexOf('>');
        if (end < 0 || !Apply(text.AsSpan(next + 1, end - 1))) return false;
        next += end + 1;
        return true;
    }

    bool Apply(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "/color": Close(colors); return true;
            case "/size": Close(sizes); return true;
            case "/link": link = -1; return true;
        }
        if (tag.StartsWith('#')) return Open(tag);
        int equals = tag.IndexOf('=');
        if (equals < 0) return false;
        var value = tag[(equals + 1)..].Trim('"');
        return tag[..equals] switch
        {
            "color" => Open(value),
            "size" => OpenSize(value),
            "link" => OpenLink(value),
            _ => false,
        };
    }

    readonly bool Open(ReadOnlySpan<char> written)
    {
        if (Color.Parse(written) is not { } color) return false;
        colors.Add(color);
        return true;
    }

    readonly bool OpenSize(ReadOnlySpan<char> written)
    {
        if (!float.TryParse(written, CultureInfo.InvariantCulture, out float size)) return false;
        sizes.Add(Math.Max(size, leastSize));
        return true;
    }

    bool OpenLink(ReadOnlySpan<char> id)
    {
        link = links!.Count;
        links.Add(id.ToString());
        return true;
    }

    static void Close<T>(List<T> opened)
    {
        if (opened.Count > 0) opened.RemoveAt(opened.Count - 1);
    }
}
