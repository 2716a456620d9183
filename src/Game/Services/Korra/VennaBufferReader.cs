using System.Collections;
using System.Text;

namespace Korra;

/// Reads what a <see cref="VennaBufferWriter"/> has written. Data may end early between two values, but not within one.
public sealed class VennaBufferReader(byte[]? buffer = null)
{
    byte[] buffer = buffer ?? [];
    int position;

    public bool IsEof() => position >= buffer.Length;
    public void ResetPosition() => position = 0;
    public void Reset() => (buffer, position) = ([], 0);

    /// Answers what was read. If that is nothing, the value stays as it was.
    public T? Read<T>(ref T? value)
    {
        if (Read(typeof(T), value) is not T found) return default;
        value = found;
        return found;
    }

    /// A value of that kind in place of the one held until now; null if there is none.
    internal object? Read(Type kind, object? held)
    {
        if (kind == typeof(bool)) return !IsEof() && take(1)[0] != 0;
        if (kind.IsAssignableTo(typeof(VennaBufferBase))) return readRecord((VennaBufferBase)(held ?? make(kind)));
        if (IsEof()) return null;
        if (kind == typeof(string)) return readBytes() is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
        if (kind == typeof(byte[])) return readBytes();
        if (kind.IsAssignableTo(typeof(IDictionary))) return readMap(kind);
        if (kind.IsAssignableTo(typeof(IList))) return readList(kind);
        if (kind.IsEnum) return Enum.ToObject(kind, number<int>());
        return Type.GetTypeCode(kind) switch
        {
            TypeCode.Byte => take(1)[0],
            TypeCode.Int16 => number<short>(),
            TypeCode.UInt16 => number<ushort>(),
            TypeCode.Int32 => number<int>(),
            TypeCode.UInt32 => number<uint>(),
            TypeCode.Int64 => number<long>(),
            TypeCode.UInt64 => (object)number<ulong>(),
            _ => throw new NotSupportedException($"read object error: unsupport type:{kind.Name} value:{held}"),
        };
    }

    static object make(Type kind) => kind == typeof(string) ? "" : Activator.CreateInstance(kind)!;

    VennaBufferBase readRecord(VennaBufferBase record)
    {
        record.Take(this);
        return record;
    }

    IList readList(Type kind)
    {
        var list = (IList)make(kind);
        for (int count = readCount(); count > 0; count--) list.Add(readItem(kind.GetGenericArguments()[0]));
        return list;
    }

    /// A key that comes twice fails.
    IDictionary readMap(Type kind)
    {
        var map = (IDictionary)make(kind);
        for (int count = readCount(); count > 0; count--) map.Add(readItem(kind.GetGenericArguments()[0]), readItem(kind.GetGenericArguments()[1]));
        return map;
    }

    object readItem(Type kind)
    {
        object fresh = make(kind);
        return Read(kind, fresh) ?? fresh;
    }

    byte[]? readBytes() => readCount() is > 0 and var length ? take(length).ToArray() : null;

    /// Every item takes a byte at least, so a count beyond the data is a fault, however many it claims.
    int readCount()
    {
        int count = number<int>();
        return count <= buffer.Length - position ? count : throw new InvalidDataException($"{count} items in {buffer.Length - position} bytes.");
    }

    T number<T>() where T : struct, IBinaryInteger<T>, IMinMaxValue<T> =>
        T.ReadBigEndian(take(default(T).GetByteCount()), isUnsigned: T.IsZero(T.MinValue));

    ReadOnlySpan<byte> take(int length)
    {
        var taken = buffer.AsSpan(position, length);
        position += length;
        return taken;
    }
}
