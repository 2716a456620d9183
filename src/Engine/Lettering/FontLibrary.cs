using System.Buffers.Binary;

namespace Vorlane.Engine;

/// <summary>Loads and caches the fonts of content/fonts/ by name.</summary>
public sealed class FontLibrary(App app)
{
    /// <summary>Name of the default font, which has every character that the game shows and replaces those that other fonts lack.</summary>
    internal const string DefaultName = "kai";

    // The letters of this font get the grain of a brush when they are large.
    const string Brushed = "brush";

    readonly GlyphAtlas pages = new(app.Platform.Renderer);
    readonly Dictionary<string, FontFace> known = [];

    /// <summary>The default font, which has every character that the game shows.</summary>
    public FontFace Default => this[DefaultName];

    /// <summary>
    /// Returns the font with this name. If its file is missing or damaged, logs an error, and the text appears in the default
    /// font.
    /// </summary>
    public FontFace this[string name] => known.TryGetValue(name, out var face) ? face : known[name] = Read(name);

    FontFace Read(string name)
    {
        var file = FileOf(name);
        byte[]? data = app.Content.Folder.Has(file) ? app.Content.Folder.ReadBytes(file) : null;
        bool isWhole = data is not null && IsIntact(data);
        if (!isWhole) app.Journal.Error($"The font {file.Name} is {(data is null ? "missing" : "damaged")}.");
        return new FontFace(isWhole ? data : null, pages, name == DefaultName ? null : Default, name == Brushed);
    }

    /// <summary>Clears the rendered letters of all fonts if their texture is full. Called between frames.</summary>
    internal void ClearIfFull()
    {
        if (!pages.IsFull) return;
        pages.Clear();
        foreach (var face in known.Values) face.ClearGlyphs();
    }

    /// <summary>Returns the file of the font with this name.</summary>
    internal static ContentFile FileOf(string name) => new("fonts/" + name, ".ttf");

    /// <summary>
    /// Returns true if the font file is intact, by the checksums of its tables. The library that reads fonts later doesn't check
    /// its input.
    /// </summary>
    internal static bool IsIntact(ReadOnlySpan<byte> file)
    {
        const int header = 12, entry = 16;
        int tables = file.Length < header ? 0 : BinaryPrimitives.ReadUInt16BigEndian(file[4..]);
        if (tables == 0 || file.Length < header + tables * entry) return false;
        for (int i = 0; i < tables; i++)
        {
            var table = file.Slice(header + i * entry, entry);
            uint sum = BinaryPrimitives.ReadUInt32BigEndian(table[4..]), start = BinaryPrimitives.ReadUInt32BigEndian(table[8..]);
            uint length = BinaryPrimitives.ReadUInt32BigEndian(table[12..]);
            if (start > file.Length || length > file.Length - start) return false;
            // "head" contains a checksum of the whole file, which its own checksum leaves out
            if (!table.StartsWith("head"u8) && Sum(file.Slice((int)start, (int)length)) != sum) return false;
        }
        return true;
    }

    static uint Sum(ReadOnlySpan<byte> table)
    {
        uint sum = 0;
        for (; table.Length >= 4; table = table[4..]) sum += BinaryPrimitives.ReadUInt32BigEndian(table);
        for (int i = 0; i < table.Length; i++) sum += (uint)table[i] << (24 - 8 * i);
        return sum;
    }
}
