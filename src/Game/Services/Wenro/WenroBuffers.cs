using System.Text;
using Korra;

namespace Wenro;

/// The data service speaks as the game service does. This writer is used again for each report.
public sealed class WenroBufferWriter : VennaBufferWriter
{
    public WenroBufferWriter() { }
    public WenroBufferWriter(int capacity) : base(capacity) { }
    public WenroBufferWriter(MemoryStream stream) : base(stream) { }

    public void Reset() => Stream.SetLength(0);

    /// How many bytes there are now at the front of the buffer; -1 for one that is too small, which stays as it is.
    public int GetBufferData(byte[] buffer) => GetBufferData().AsSpan().TryCopyTo(buffer) ? (int)Stream.Length : -1;
}

/// An empty text in a list or map is none; as a key it fails.
public sealed class WenroBufferReader(byte[]? buffer = null) : VennaBufferReader(buffer)
{
    protected override string? EmptyItem => null;
}

/// A record of the data service.
public abstract class WenroBufferBase : VennaBufferBase
{
    protected override VennaBufferReader ReaderOf(byte[] bytes) => new WenroBufferReader(bytes);
}

public abstract class BasicClassTypeUtil : Korra.BasicClassTypeUtil
{
    public static T CreateObject<T>() => (T)CreateObject(typeof(T));
}

/// Also reads texts of an older kind.
public abstract class WenroByteConverter : ByteConverter
{
    const byte Escape = 0x14; // it and the byte behind it are letters by themselves

    public static byte[] ReverseBytes(byte[] bytes)
    {
        bytes.AsSpan().Reverse();
        return bytes;
    }

    public static bool IsCharValidate(char letter) => letter is < '\x80' or > '\xFF';

    /// Up to the first zero.
    public static string Bytes2String(byte[] bytes)
    {
        var text = new StringBuilder();
        int end = Array.IndexOf(bytes, (byte)0), start = 0;
        if (end < 0) end = bytes.Length;
        for (int i = 0; i < end; i++)
        {
            if (bytes[i] != Escape) continue;
            text.Append(Encoding.UTF8.GetString(bytes, start, i - start)).Append((char)Escape);
            if (++i < end) text.Append((char)bytes[i]);
            start = i + 1;
        }
        return start < end ? text.Append(Encoding.UTF8.GetString(bytes, start, end - start)).ToString() : text.ToString();
    }
}
