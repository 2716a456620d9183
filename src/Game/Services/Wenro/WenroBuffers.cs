using System.Text;
using Korra;

namespace Wenro;

/// <summary>Writes records of the data service, in the same format as those of the game service. Can be used again after Reset.</summary>
public sealed class WenroBufferWriter : VennaBufferWriter
{
    public WenroBufferWriter() { }
    public WenroBufferWriter(int capacity) : base(capacity) { }
    public WenroBufferWriter(MemoryStream stream) : base(stream) { }

    /// <summary>Discards everything that was written.</summary>
    public void Reset() => Stream.SetLength(0);

    /// <summary>
    /// Copies everything that was written into the buffer and returns the number of bytes. Returns -1, without
    /// copying, if the buffer is too small.
    /// </summary>
    public int GetBufferData(byte[] buffer) => GetBufferData().AsSpan().TryCopyTo(buffer) ? (int)Stream.Length : -1;
}

/// <summary>
/// Reads records of the data service. Unlike in records of the game service, an empty text in a list or map is read as null. An
/// empty key in a map makes reading fail.
/// </summary>
public sealed class WenroBufferReader(byte[]? buffer = null) : VennaBufferReader(buffer)
{
    /// <summary>Always null, so that empty texts in lists and maps are read as null.</summary>
    protected override string? EmptyItem => null;
}

/// <summary>Base class for records that are sent to the data service.</summary>
public abstract class WenroBufferBase : VennaBufferBase
{
    /// <summary>Creates a reader for the format of the data service.</summary>
    protected override VennaBufferReader CreateReader(byte[] bytes) => new WenroBufferReader(bytes);
}

/// <summary>
/// Static methods that create empty objects, for reading records of the data service. Most are inherited from the class of the
/// same name for the game service.
/// </summary>
public abstract class BasicClassTypeUtil : Korra.BasicClassTypeUtil
{
    /// <summary>Creates an object by the type's constructor without parameters. For string, returns an empty text.</summary>
    public static T CreateObject<T>() => (T)CreateObject(typeof(T));
}

/// <summary>
/// Static methods that convert numbers and texts into and from the bytes of the data service's records. Texts can also have an
/// older format.
/// </summary>
public abstract class WenroByteConverter : ByteConverter
{
    const byte Escape = 0x14; // this byte and the one after it are single characters, not UTF-8

    /// <summary>Reverses the order of the bytes in the given array, and returns the same array.</summary>
    public static byte[] ReverseBytes(byte[] bytes)
    {
        bytes.AsSpan().Reverse();
        return bytes;
    }

    /// <summary>Returns false for the characters from U+0080 to U+00FF, and true for all others. Not used by the game.</summary>
    public static bool IsCharValidate(char letter) => letter is < '\x80' or > '\xFF';

    /// <summary>Decodes a text in UTF-8, up to the first zero byte. Also understands texts in an older format of the service.</summary>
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
