using System.Globalization;
using System.Text;

namespace Vorlane.Engine;

/// <summary>
/// Size, colour and link of a letter. Size: in the same units as <see cref="Text.Size"/>. Color: null if the letter has the
/// colour of the whole text. Link: index of the link that the letter belongs to, or -1 if there is none.
/// </summary>
readonly record struct LetterStyle(float Size, Color? Color, int Link);

/// <summary>
/// Reads a text letter by letter. Tags in the text set the colour and the size of letters, and mark links. size: size of letters
/// without a tag. minSize: smallest size that a tag can set. links: list that receives the ids of the links. If it is null, tags
/// aren't applied, but read as text.
/// </summary>
ref struct MarkupReader(string text, float size, float minSize, List<string>? links)
{
    static readonly Color linked = new(.13f, .36f, .52f);

    readonly List<Color> colors = [];
    readonly List<float> sizes = [];
    int next, link = -1;

    /// <summary>Reads the next letter and its style. Returns false at the end of the text.</summary>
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
        sizes.Add(Math.Max(size, minSize));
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
