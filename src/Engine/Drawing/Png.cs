using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Vorlane.Engine;

/// Pictures as files. In memory pixels are premultiplied, the top row first.
public static class Png
{
    const int MostLayers = 100; // of a photograph that gets clearer while it comes

    public static (uint[] Pixels, int Width, int Height) Read(string path) => Read(File.ReadAllBytes(path));

    /// Also of other kinds that are in use. With a largest size it may come from anywhere, and costs no more than its pixels.
    public static (uint[] Pixels, int Width, int Height) Read(byte[] file, int largest = int.MaxValue)
    {
        bool isForeign = largest < int.MaxValue;
        if (isForeign) Check(file, largest);
        using var stream = isForeign ? new Ending(file) : new MemoryStream(file);
        var image = ImageResult.FromStream(stream, ColorComponents.RedGreenBlueAlpha);
        var pixels = MemoryMarshal.Cast<byte, uint>(image.Data).ToArray();
        Multiply(pixels);
        return (pixels, image.Width, image.Height);
    }

    /// A small file may claim to be huge, or unpack to far more than it claims.
    static void Check(byte[] file, int largest)
    {
        if (ImageInfo.FromStream(new Ending(file)) is not { } info || Math.Max(info.Width, info.Height) > largest)
            throw new InvalidOperationException($"This is no picture, or one larger than {largest} pixels.");
        if (file is [0xFF, 0xD8, ..] && file.AsSpan().Count((ReadOnlySpan<byte>)[0xFF, 0xDA]) > MostLayers)
            throw new InvalidOperationException("This picture is painted over too often.");
        const int deepest = 8, rowMark = 1; // bytes for a pixel and before a row
        long room = (info.Width * deepest + rowMark) * info.Height * 2L; // an interlaced picture has more rows
        if (file.AsSpan(1, 3).SequenceEqual("PNG"u8) && !Unpacks(file, room))
            throw new InvalidOperationException("This picture holds more than it shows.");
    }

    /// A damaged picture could be read on and on behind its end.
    sealed class Ending(byte[] file) : MemoryStream(file)
    {
        const int Patience = 1000; // whole ones are read a little too far as well

        int beyond;

        public override int ReadByte() => Position < Length || ++beyond < Patience ? base.ReadByte() : throw new EndOfStreamException();
    }

    static bool Unpacks(byte[] file, long room)
    {
        using var packed = new MemoryStream();
        for (long at = 8; at + 12 <= file.Length;)
        {
            long length = BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan((int)at));
            if (file.AsSpan((int)at + 4, 4).SequenceEqual("IDAT"u8)) packed.Write(file, (int)at + 8, (int)Math.Min(length, file.Length - at - 8));
            at += length + 12;
        }
        packed.Position = 0;
        using var unpacked = new ZLibStream(packed, CompressionMode.Decompress);
        byte[] part = new byte[1 << 16];
        try
        {
            for (int read; (read = unpacked.Read(part)) > 0;)
                if ((room -= read) < 0) return false;
        }
        catch (InvalidDataException)
        {
            return false;
        }
        return true;
    }

    public static void Write(string path, ReadOnlySpan<uint> pixels, int width, int height)
    {
        using var file = File.Create(path);
        file.Write([137, 80, 78, 71, 13, 10, 26, 10]);
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (8, 6); // 8 bits, RGBA
        WriteChunk(file, "IHDR"u8, header);
        WriteChunk(file, "IDAT"u8, Compress(pixels, width));
        WriteChunk(file, "IEND"u8, []);
    }

    /// Not to begin slowly as other code does: it is run for millions of pixels while the first scene loads.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static void Multiply(Span<uint> pixels)
    {
        foreach (ref uint pixel in pixels) pixel = Multiply(pixel);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Multiply(uint pixel)
    {
        uint alpha = pixel >> 24;
        return alpha == 255 ? pixel : Part(pixel, 0, alpha) | Part(pixel, 8, alpha) | Part(pixel, 16, alpha) | alpha << 24;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Part(uint pixel, int shift, uint alpha) => ((pixel >> shift & 255) * alpha + 127) / 255 << shift;

    /// A file keeps colour and opacity apart.
    static uint Divide(uint pixel)
    {
        uint alpha = pixel >> 24;
        if (alpha is 0 or 255) return pixel;
        uint Part(int shift) => Math.Min(255, (pixel >> shift & 255) * 255 / alpha) << shift;
        return Part(0) | Part(8) | Part(16) | alpha << 24;
    }

    static byte[] Compress(ReadOnlySpan<uint> pixels, int width)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true))
        {
            var row = new uint[width];
            for (int start = 0; start < pixels.Length; start += width)
            {
                for (int x = 0; x < width; x++) row[x] = Divide(pixels[start + x]);
                zip.WriteByte(0);
                zip.Write(MemoryMarshal.AsBytes(row.AsSpan()));
            }
        }
        return packed.ToArray();
    }

    static void WriteChunk(Stream file, ReadOnlySpan<byte> type, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(type);
        file.Write(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Checksum(Checksum(~0u, type), data));
        file.Write(number);
    }

    static uint Checksum(uint sum, ReadOnlySpan<byte> data)
    {
        foreach (byte value in data)
        {
            sum ^= value;
            for (int bit = 0; bit < 8; bit++) sum = (sum & 1) != 0 ? 0xEDB88320 ^ sum >> 1 : sum >> 1;
        }
        return sum;
    }
}
