using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Korra;

/// Reads what a <see cref="VennaBufferWriter"/> has written. Data may end early between two values, but not within one.
public class VennaBufferReader(byte[]? buffer = null)
{
    byte[] buffer = buffer ?? [];
    int position;

    /// Something was asked for behind the end.
    public bool HasRunOut { get; private set; }

    public bool IsEof() => position >= buffer.Length;
    public void ResetPosition() => position = 0;
    public void Reset() => (buffer, position, HasRunOut) = ([], 0, false);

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
        if (kind.IsAssignableTo(typeof(VennaBufferBase))) return readRecord((VennaBufferBase)(held ?? BasicClassTypeUtil.CreateObject(kind)));
        HasRunOut |= IsEof();
        if (kind == typeof(bool)) return !IsEof() && take(1)[0] != 0;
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

    VennaBufferBase readRecord(VennaBufferBase record)
    {
        record.Take(this);
        return record;
    }

    IList readList(Type kind)
    {
        var list = (IList)BasicClassTypeUtil.CreateObject(kind);
        for (int count = readCount(); count > 0; count--) list.Add(readItem(kind.GetGenericArguments()[0]));
        return list;
    }

    /// A key that comes twice fails.
    IDictionary readMap(Type kind)
    {
        var map = (IDictionary)BasicClassTypeUtil.CreateObject(kind);
        for (int count = readCount(); count > 0; count--) map.Add(readItem(kind.GetGenericArguments()[0])!, readItem(kind.GetGenericArguments()[1]));
        return map;
    }

    /// Data that ends within a list is cut. Else a few bytes could claim any number of items.
    object? readItem(Type kind)
    {
        if (IsEof()) throw new InvalidDataException("The data ends before its items do.");
        object fresh = BasicClassTypeUtil.CreateObject(kind);
        return Read(kind, fresh) ?? (kind == typeof(string) ? EmptyItem : fresh);
    }

    /// What a text without letters is in a list or map.
    protected virtual string? EmptyItem => "";

    byte[]? readBytes() => readCount() is > 0 and var length ? take(length).ToArray() : null;

    /// Every item takes a byte at least, so a count beyond the data is a fault, however many it claims.
    int readCount()
    {
        int count = number<int>();
        return count <= buffer.Length - position ? count : throw new InvalidDataException($"{count} items in {buffer.Length - position} bytes.");
    }

    T number<T>() where T : unmanaged, IBinaryInteger<T> => ByteConverter.ReverseEndian(MemoryMarshal.Read<T>(take(Unsafe.SizeOf<T>())));

    ReadOnlySpan<byte> take(int length)
    {
        var taken = buffer.AsSpan(position, length);
        position += length;
        return taken;
    }
}
