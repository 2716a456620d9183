using System.Buffers.Binary;

namespace Vorlane.Engine;

/// <summary>Checks the content's images: each needs a KEY.json and a KEY.png.</summary>
sealed class ImageValidator : IContentChecker
{
    /// <summary>Returns true for the folder "pictures".</summary>
    public bool Reads(string kind) => kind == "pictures";

    /// <summary>Reports what is missing or wrong in the description of an image, and missing or damaged pixels.</summary>
    public void Check(ContentFile file, ContentLibrary library)
    {
        if (file.Extension == ".json") CheckText(file, library);
        else if (file.Extension == ".png") CheckPixels(file, library);
    }

    static void CheckText(ContentFile file, ContentLibrary library)
    {
        var pixels = file with { Extension = ".png" };
        if (!library.Folder.Has(pixels)) library.Problems.Add(file.Name, 1, $"{pixels.Name} is missing");
        if (library.Folder.Find(file.Key) is not { } json) return;
        var reader = new JsonObjectReader(json, "an image", library.Problems);
        foreach (string pair in (string[])["size", "foot"])
            if (!IsPair(reader.Get(pair))) library.Problems.Add(json.Get(pair) ?? json, $"an image needs '{pair}': [x, y]");
        if (reader.Get("ends") is { } ends && !IsPair(ends)) library.Problems.Add(ends, "expected [x, y]");
        reader.Get("parts"); // of a sprite sheet: checked with its figure
        reader.End();
    }

    static bool IsPair(Json? json) => json is { Items: [{ Kind: JsonKind.Number }, { Kind: JsonKind.Number }] };

    static void CheckPixels(ContentFile file, ContentLibrary library)
    {
        if (!library.Folder.Has(file.Key)) library.Problems.Add(file.Name, 1, $"{file.Key}.json is missing");
        if (!IsWhole(library.Folder.ReadBytes(file))) library.Problems.Add(file.Name, 1, "the image is damaged");
    }

    // Follows the chunks of a PNG file to the last one. Decoding the pixels would take a hundred times as long.
    static bool IsWhole(ReadOnlySpan<byte> file)
    {
        ReadOnlySpan<byte> start = [137, 80, 78, 71, 13, 10, 26, 10];
        if (!file.StartsWith(start)) return false;
        for (file = file[start.Length..]; file.Length >= 12;)
        {
            uint length = BinaryPrimitives.ReadUInt32BigEndian(file);
            if (length > file.Length - 12) return false;
            if (file[4..8].SequenceEqual("IEND"u8)) return true;
            file = file[(int)(length + 12)..];
        }
        return false;
    }
}
