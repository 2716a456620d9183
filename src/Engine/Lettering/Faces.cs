using System.Buffers.Binary;

namespace Vorlane.Engine;

/// The fonts of content/fonts/, by name.
public sealed class Faces(App app)
{
    /// Has every character that the game shows, and stands in where another face lacks one.
    internal const string Complete = "kai";

    /// Written with a brush: its large letters show that.
    const string Brushed = "brush";

    readonly GlyphPages pages = new(app.Platform.Renderer);
    readonly Dictionary<string, Face> known = [];

    public Face Running => this[Complete];

    public Face this[string name] => known.TryGetValue(name, out var face) ? face : known[name] = Read(name);

    /// One that is missing or damaged is named once. The complete face stands in for it, or else nothing is written.
    Face Read(string name)
    {
        var file = FileOf(name);
        byte[]? data = app.Content.Folder.Has(file) ? app.Content.Folder.Bytes(file) : null;
        bool isWhole = data is not null && IsWhole(data);
        if (!isWhole) app.Journal.Error($"The font {file.Name} is {(data is null ? "missing" : "damaged")}.");
        return new Face(isWhole ? data : null, pages, name == Complete ? null : Running, name == Brushed);
    }

    /// Between two pictures: letters that were shown in many sizes leave no room for others.
    internal void MakeRoom()
    {
        if (!pages.AreFull) return;
        pages.Clear();
        foreach (var face in known.Values) face.Forget();
    }

    internal static ContentFile FileOf(string name) => new("fonts/" + name, ".ttf");

    /// The tables of a font carry sums over their bytes. What reads them later trusts them blindly.
    internal static bool IsWhole(ReadOnlySpan<byte> file)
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
            // that one holds a sum over the file itself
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
