using System.Runtime.InteropServices;
using System.Text;

namespace Korra;

/// <summary>Converts whole numbers and texts into the bytes of the records that are exchanged with the game service.</summary>
public abstract class ByteConverter
{
    /// <summary>Converts a whole number to big-endian order, or back, by reversing its bytes. On a big-endian device it stays as it is.</summary>
    public static T ReverseEndian<T>(T number) where T : unmanaged, IBinaryInteger<T>
    {
        if (BitConverter.IsLittleEndian) MemoryMarshal.AsBytes(new Span<T>(ref number)).Reverse();
        return number;
    }

    /// <summary>Returns the text as UTF-8 bytes, or null if the text is null.</summary>
    public static byte[]? String2Bytes(string? text) => text is null ? null : Encoding.UTF8.GetBytes(text);
}

/// <summary>Creates empty values of types that are known only at run time. Used by the reader of records.</summary>
public abstract class BasicClassTypeUtil
{
    /// <summary>Creates an object of this type, by the constructor without parameters. For string, returns an empty text.</summary>
    public static object CreateObject(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type)!;

    /// <summary>
    /// Creates an item for a list of the type listType: an empty text, or an object by the constructor without parameters. Null
    /// if the type isn't generic.
    /// </summary>
    public static object? CreateListItem(Type listType) => listType.GetGenericArguments() is [var item, ..] ? CreateObject(item) : null;
}
