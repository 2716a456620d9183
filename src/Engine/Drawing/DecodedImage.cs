using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// <summary>
/// The decoded pixels of an image, with the clear border that the atlas needs. They are stored outside the managed heap: dispose
/// of the image as soon as it is uploaded.
/// </summary>
sealed unsafe class DecodedImage : IDisposable
{
    uint* pixels;

    DecodedImage(int width, int height)
    {
        if (Math.Max(width, height) > AtlasPage.MaxImageSize)
            throw new InvalidOperationException($"it is wider or higher than {AtlasPage.MaxImageSize} pixels");
        (Width, Height) = (width, height);
        pixels = (uint*)NativeMemory.AllocZeroed((nuint)(PaddedWidth * PaddedHeight), sizeof(uint));
    }

    ~DecodedImage() => NativeMemory.Free(pixels);

    /// <summary>Width in pixels, without the border.</summary>
    public int Width { get; }

    /// <summary>Height in pixels, without the border.</summary>
    public int Height { get; }

    /// <summary>Width in pixels with the border, rounded up to a multiple of <see cref="OpacityGrid.Size"/>.</summary>
    public int PaddedWidth => AtlasPage.PaddedLength(Width);

    /// <summary>Height in pixels with the border, rounded up to a multiple of <see cref="OpacityGrid.Size"/>.</summary>
    public int PaddedHeight => AtlasPage.PaddedLength(Height);

    /// <summary>
    /// Divides the image into small squares, and tells which of them are completely transparent and which completely opaque.
    /// Computed when first read.
    /// </summary>
    public OpacityGrid Cells => field ??= new(this);

    /// <summary>
    /// All pixels with the border, premultiplied, the top row first. One number for each pixel, with red in its lowest byte. Not
    /// valid after <see cref="Dispose"/>.
    /// </summary>
    public ReadOnlySpan<uint> Pixels => new(pixels, PaddedWidth * PaddedHeight);

    Span<uint> Row(int row) => new(pixels + (row + AtlasPage.Border) * PaddedWidth + AtlasPage.Border, Width);

    /// <summary>Returns a copy of the pixels without the border.</summary>
    public uint[] CopyWithoutBorder()
    {
        var bare = new uint[Width * Height];
        for (int row = 0; row < Height; row++) Row(row).CopyTo(bare.AsSpan(row * Width));
        return bare;
    }

    /// <summary>
    /// Creates an image from pixels without a border, and adds the border. They must be premultiplied, the top row first. width
    /// and height: size in pixels. Throws if one of them is above <see cref="AtlasPage.MaxImageSize"/>.
    /// </summary>
    public static DecodedImage FromPixels(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var decoded = new DecodedImage(width, height);
        for (int row = 0; row < height; row++) pixels.Slice(row * width, width).CopyTo(decoded.Row(row));
        return decoded;
    }

    /// <summary>Reads an image file. Throws an exception if the file is missing or damaged, or the image is too large.</summary>
    public static DecodedImage Read(string path)
    {
        if (ReadOwn(path) is { } own) return own;
        var (pixels, width, height) = Png.Read(path);
        return FromPixels(pixels, width, height);
    }

    /// <summary>
    /// Returns the size that is stored in the header of a PNG file, or (0, 0) if the file is too short. Doesn't notice if the
    /// file isn't a PNG file.
    /// </summary>
    public static (int Width, int Height) ReadSize(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> start = stackalloc byte[24];
        if (file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) < start.Length) return default;
        return (BinaryPrimitives.ReadInt32BigEndian(start[16..]), BinaryPrimitives.ReadInt32BigEndian(start[20..]));
    }

    // Reads PNG files that Png.Write has made, several times as fast as other PNG files: their rows are stored without filters.
    // Returns null for any other file, and for a damaged one.
    static DecodedImage? ReadOwn(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> start = stackalloc byte[41];
        if (file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) < start.Length) return null;
        if (!start[24..29].SequenceEqual((ReadOnlySpan<byte>)[8, 6, 0, 0, 0]) || !start[37..].SequenceEqual("IDAT"u8)) return null;
        int width = BinaryPrimitives.ReadInt32BigEndian(start[16..]), height = BinaryPrimitives.ReadInt32BigEndian(start[20..]);
        if (width <= 0 || height <= 0) return null;
        var decoded = new DecodedImage(width, height);
        try
        {
            using var rows = new ZLibStream(file, CompressionMode.Decompress);
            for (int y = 0; y < decoded.Height; y++)
            {
                if (rows.ReadByte() != 0) break;
                var row = decoded.Row(y);
                rows.ReadExactly(MemoryMarshal.AsBytes(row));
                Png.Multiply(row);
                if (y == decoded.Height - 1) return decoded;
            }
        }
        catch (Exception fault) when (fault is InvalidDataException or EndOfStreamException) { }
        decoded.Dispose();
        return null;
    }

    /// <summary>Frees the pixels.</summary>
    public void Dispose()
    {
        NativeMemory.Free(pixels);
        pixels = null;
        GC.SuppressFinalize(this);
    }
}
