using System.Runtime.InteropServices;
using System.Text;

namespace Korra;

/// <summary>Converts numbers and texts into the byte format of records.</summary>
public abstract class ByteConverter
{
    /// <summary>Converts a number between the device's byte order and big-endian, in either direction.</summary>
    public static T ReverseEndian<T>(T number) where T : unmanaged, IBinaryInteger<T>
    {
        if (BitConverter.IsLittleEndian) MemoryMarshal.AsBytes(new Span<T>(ref number)).Reverse();
        return number;
    }

    /// <summary>Returns the text in UTF-8. Null for null.</summary>
    public static byte[]? String2Bytes(string? text) => text is null ? null : Encoding.UTF8.GetBytes(text);
}

/// <summary>Creates empty values of types that are known only at run time. Used by the reader of records.</summary>
public abstract class BasicClassTypeUtil
{
    /// <summary>Creates an empty text if the type is string, otherwise an object by the type's constructor without parameters.</summary>
    public static object CreateObject(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type)!;

    /// <summary>Returns an empty item for a list of this type. Null if the type has no type arguments.</summary>
    public static object? CreateListItem(Type listType) => listType.GetGenericArguments() is [var item, ..] ? CreateObject(item) : null;
}
