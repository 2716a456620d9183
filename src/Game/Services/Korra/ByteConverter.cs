using System.Runtime.InteropServices;
using System.Text;

namespace Korra;

/// Numbers and texts as records hold them.
public abstract class ByteConverter
{
    /// Between this machine's order of bytes and the highest first.
    public static T ReverseEndian<T>(T number) where T : unmanaged, IBinaryInteger<T>
    {
        if (BitConverter.IsLittleEndian) MemoryMarshal.AsBytes(new Span<T>(ref number)).Reverse();
        return number;
    }

    public static byte[]? String2Bytes(string? text) => text is null ? null : Encoding.UTF8.GetBytes(text);
}

/// Fresh values for what is read.
public abstract class BasicClassTypeUtil
{
    public static object CreateObject(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type)!;

    /// Null for a class that does not say what it holds.
    public static object? CreateListItem(Type listType) => listType.GetGenericArguments() is [var item, ..] ? CreateObject(item) : null;
}
