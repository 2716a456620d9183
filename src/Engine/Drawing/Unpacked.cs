using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// A picture's pixels on their way to a page, with the free border that they need there. They are many and soon gone, so the collector
/// is not burdened with them.
sealed unsafe class Unpacked : IDisposable
{
    uint* pixels;

    Unpacked(int width, int height)
    {
        if (Math.Max(width, height) > Page.LargestPicture) throw new InvalidOperationException($"it is larger than {Page.LargestPicture} pixels");
        (Width, Height) = (width, height);
        pixels = (uint*)NativeMemory.AllocZeroed((nuint)(Across * Down), sizeof(uint));
    }

    ~Unpacked() => NativeMemory.Free(pixels);

    public int Width { get; }
    public int Height { get; }

    /// With the border.
    public int Across => Page.Whole(Width);
    public int Down => Page.Whole(Height);

    public PaintedCells Cells => field ??= new(this);
    public ReadOnlySpan<uint> Pixels => new(pixels, Across * Down);

    Span<uint> Row(int row) => new(pixels + (row + Page.Border) * Across + Page.Border, Width);

    /// Without the border.
    public uint[] Bare()
    {
        var bare = new uint[Width * Height];
        for (int row = 0; row < Height; row++) Row(row).CopyTo(bare.AsSpan(row * Width));
        return bare;
    }

    public static Unpacked Of(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var unpacked = new Unpacked(width, height);
        for (int row = 0; row < height; row++) pixels.Slice(row * width, width).CopyTo(unpacked.Row(row));
        return unpacked;
    }

    public static Unpacked Read(string path)
    {
        if (ReadOwn(path) is { } own) return own;
        var (pixels, width, height) = Png.Read(path);
        return Of(pixels, width, height);
    }

    /// As the file's first bytes say; nothing where they don't.
    public static (int Width, int Height) SizeOf(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> start = stackalloc byte[24];
        if (file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) < start.Length) return default;
        return (BinaryPrimitives.ReadInt32BigEndian(start[16..]), BinaryPrimitives.ReadInt32BigEndian(start[20..]));
    }

    /// Pictures as Png.Write makes them: their rows lie in the file as they are, and are there several times as fast.
    /// None for any other, or a damaged one.
    static Unpacked? ReadOwn(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> start = stackalloc byte[41];
        if (file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) < start.Length) return null;
        if (!start[24..29].SequenceEqual((ReadOnlySpan<byte>)[8, 6, 0, 0, 0]) || !start[37..].SequenceEqual("IDAT"u8)) return null;
        int width = BinaryPrimitives.ReadInt32BigEndian(start[16..]), height = BinaryPrimitives.ReadInt32BigEndian(start[20..]);
        if (width <= 0 || height <= 0) return null;
        var unpacked = new Unpacked(width, height);
        try
        {
            using var rows = new ZLibStream(file, CompressionMode.Decompress);
            for (int y = 0; y < unpacked.Height; y++)
            {
                if (rows.ReadByte() != 0) break;
                var row = unpacked.Row(y);
                rows.ReadExactly(MemoryMarshal.AsBytes(row));
                Png.Multiply(row);
                if (y == unpacked.Height - 1) return unpacked;
            }
        }
        catch (Exception fault) when (fault is InvalidDataException or EndOfStreamException) { }
        unpacked.Dispose();
        return null;
    }

    public void Dispose()
    {
        NativeMemory.Free(pixels);
        pixels = null;
        GC.SuppressFinalize(this);
    }
}
