using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Vorlane.Engine;

/// <summary>Reads and writes image files. In memory pixels are premultiplied, and the top row comes first.</summary>
public static class Png
{
    /// <summary>
    /// Reads a PNG file, or another common image format. Throws if the file is missing or damaged. The pixels are premultiplied,
    /// the top row first, with red in the lowest byte.
    /// </summary>
    public static (uint[] Pixels, int Width, int Height) Read(string path)
    {
        using var file = new MemoryStream(File.ReadAllBytes(path));
        return Read(file);
    }

    /// <summary>
    /// Reads a PNG file, or another common image format. Throws if the file is damaged. The pixels are premultiplied, the top row
    /// first, with red in the lowest byte.
    /// </summary>
    internal static (uint[] Pixels, int Width, int Height) Read(Stream file)
    {
        var image = ImageResult.FromStream(file, ColorComponents.RedGreenBlueAlpha);
        var pixels = MemoryMarshal.Cast<byte, uint>(image.Data).ToArray();
        Multiply(pixels);
        return (pixels, image.Width, image.Height);
    }

    /// <summary>Writes a PNG file, over an existing one. The pixels must be premultiplied, the top row first, with red in the lowest byte.</summary>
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

    /// <summary>Multiplies the colour of each pixel by its alpha, as is done after reading an image file.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static void Multiply(Span<uint> pixels)
    {
        // Must be fast from the first call: it processes millions of pixels while the first scene loads.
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

    // Undoes the multiplication by alpha, because PNG files store colours without it.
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
