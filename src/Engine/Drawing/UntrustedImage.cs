using System.Buffers.Binary;
using System.IO.Compression;
using StbImageSharp;

namespace Vorlane.Engine;

/// <summary>
/// An image from an untrusted source, such as a player's avatar. The file may be damaged or malicious, so it is decoded on another
/// thread, with a time limit, and can't use more memory than its pixels need.
/// </summary>
public sealed class UntrustedImage
{
    readonly uint[] pixels;

    UntrustedImage(Stream file) => (pixels, Width, Height) = Png.Read(file);

    /// <summary>Width in pixels.</summary>
    public int Width { get; }

    /// <summary>Height in pixels.</summary>
    public int Height { get; }

    /// <summary>Returns a copy of the pixels with the border that the atlas needs.</summary>
    internal DecodedImage ToDecodedImage() => DecodedImage.FromPixels(pixels, Width, Height);

    /// <summary>
    /// Decodes the content of an image file on another thread. The task fails if this isn't an image, if it is wider or higher
    /// than <see cref="AtlasPage.MaxImageSize"/>, or if decoding takes longer than the time limit.
    /// </summary>
    public static Task<UntrustedImage> Read(byte[] file, TimeSpan timeLimit) => Task.Run(() =>
    {
        using var over = new CancellationTokenSource(timeLimit);
        if (ImageInfo.FromStream(new Limited(file, over.Token)) is not { } info || Math.Max(info.Width, info.Height) > AtlasPage.MaxImageSize)
            throw new InvalidDataException($"The file isn't an image, or the image is wider or higher than {AtlasPage.MaxImageSize} pixels.");
        const int deepest = 8, rowMark = 1;
        long room = (info.Width * deepest + rowMark) * info.Height * 2L;
        if (file.AsSpan(1, 3).SequenceEqual("PNG"u8) && !Unpacks(file, room))
            throw new InvalidDataException("The file contains more data than an image of this size.");
        return new UntrustedImage(new Limited(file, over.Token));
    });

    // Stops the decoder after the time limit. Otherwise the decoder would search on and on for the end of a damaged image, even
    // beyond the end of the file.
    sealed class Limited(byte[] file, CancellationToken isOver) : MemoryStream(file)
    {
        /// <summary>Returns the next byte. Throws after the time limit.</summary>
        public override int ReadByte()
        {
            isOver.ThrowIfCancellationRequested();
            return base.ReadByte();
        }
    }

    // Returns false if the decompressed data exceeds this number of bytes: a small file may hold far more data than its header says.
    // An honest file has at most 8 bytes for each pixel and a byte before each row, and an interlaced image has more rows.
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
        for (int read; (read = unpacked.Read(part)) > 0;)
            if ((room -= read) < 0) return false;
        return true;
    }
}
