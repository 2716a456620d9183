using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Korra;

/// <summary>
/// Reads the values of records, as a VennaBufferWriter writes them. Throws if the data ends within a value. If the data ends
/// between two values, the remaining ones count as missing.
/// </summary>
public class VennaBufferReader(byte[]? buffer = null)
{
    byte[] buffer = buffer ?? [];
    int position;

    /// <summary>True once a value was requested after all data had been read. Only Reset sets this to false again.</summary>
    public bool HasRunOut { get; private set; }

    /// <summary>True if all data has been read.</summary>
    public bool IsEof() => position >= buffer.Length;

    /// <summary>Goes back to the beginning, to read the same data again.</summary>
    public void ResetPosition() => position = 0;

    /// <summary>Discards the data, so that none is left to read. To read the same data again, use ResetPosition.</summary>
    public void Reset() => (buffer, position, HasRunOut) = ([], 0, false);

    /// <summary>Reads the next value into the variable, and returns the same value.</summary>
    public T? Read<T>(ref T? value)
    {
        if (Read(typeof(T), value) is not T found) return default;
        value = found;
        return found;
    }

    /// <summary>Reads the next value, which must be of the given type. existing: the record to fill, or null to create one.</summary>
    internal object? Read(Type type, object? existing)
    {
        if (type.IsAssignableTo(typeof(VennaBufferBase))) return readRecord((VennaBufferBase)(existing ?? BasicClassTypeUtil.CreateObject(type)));
        HasRunOut |= IsEof();
        if (type == typeof(bool)) return !IsEof() && take(1)[0] != 0;
        if (IsEof()) return null;
        if (type == typeof(string)) return readBytes() is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
        if (type == typeof(byte[])) return readBytes();
        if (type.IsAssignableTo(typeof(IDictionary))) return readMap(type);
        if (type.IsAssignableTo(typeof(IList))) return readList(type);
        if (type.IsEnum) return Enum.ToObject(type, number<int>());
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Byte => take(1)[0],
            TypeCode.Int16 => number<short>(),
            TypeCode.UInt16 => number<ushort>(),
            TypeCode.Int32 => number<int>(),
            TypeCode.UInt32 => number<uint>(),
            TypeCode.Int64 => number<long>(),
            TypeCode.UInt64 => (object)number<ulong>(),
            _ => throw new NotSupportedException($"read object error: unsupport type:{type.Name} value:{existing}"),
        };
    }

    VennaBufferBase readRecord(VennaBufferBase record)
    {
        record.ReadRecord(this);
        return record;
    }

    IList readList(Type kind)
    {
        var list = (IList)BasicClassTypeUtil.CreateObject(kind);
        for (int count = readCount(); count > 0; count--) list.Add(readItem(kind.GetGenericArguments()[0]));
        return list;
    }

    // Throws if a key occurs twice.
    IDictionary readMap(Type kind)
    {
        var map = (IDictionary)BasicClassTypeUtil.CreateObject(kind);
        for (int count = readCount(); count > 0; count--) map.Add(readItem(kind.GetGenericArguments()[0])!, readItem(kind.GetGenericArguments()[1]));
        return map;
    }

    // Throws if the data ends within a list. Otherwise a few bytes could demand any number of items.
    object? readItem(Type kind)
    {
        if (IsEof()) throw new InvalidDataException("The data ends before the last item.");
        object fresh = BasicClassTypeUtil.CreateObject(kind);
        return Read(kind, fresh) ?? (kind == typeof(string) ? EmptyItem : fresh);
    }

    /// <summary>What an empty text within a list or map is read as: an empty text, unless an override returns null.</summary>
    protected virtual string? EmptyItem => "";

    byte[]? readBytes() => readCount() is > 0 and var length ? take(length).ToArray() : null;

    // Each item takes at least one byte, so a count higher than the number of remaining bytes is an error.
    int readCount()
    {
        int count = number<int>();
        return count <= buffer.Length - position ? count
            : throw new InvalidDataException($"{count} items don't fit into the remaining {buffer.Length - position} bytes.");
    }

    T number<T>() where T : unmanaged, IBinaryInteger<T> => ByteConverter.ReverseEndian(MemoryMarshal.Read<T>(take(Unsafe.SizeOf<T>())));

    ReadOnlySpan<byte> take(int length)
    {
        var taken = buffer.AsSpan(position, length);
        position += length;
        return taken;
    }
}
