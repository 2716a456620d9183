using System.Collections;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Korra;

/// <summary>Writes the values of records into memory: numbers in big-endian order; texts, lists and maps after their length.</summary>
public class VennaBufferWriter(MemoryStream stream)
{
    /// <summary>The memory to which everything is written.</summary>
    protected MemoryStream Stream => stream;

    public VennaBufferWriter(int capacity = 128) : this(new MemoryStream(capacity)) { }

    /// <summary>Returns a copy of everything that was written.</summary>
    public byte[] GetBufferData() => stream.ToArray();

    /// <summary>Makes room for this number of further bytes.</summary>
    public void Reserve(int len)
    {
        if (stream.Capacity - stream.Length < len) stream.Capacity = (stream.Capacity + len) * 2;
    }

    void put(ReadOnlySpan<byte> bytes)
    {
        Reserve(bytes.Length);
        stream.Write(bytes);
    }

    /// <summary>Writes a text in UTF-8 after its length in bytes. Null counts as empty.</summary>
    public void Write(string? text) => Write(ByteConverter.String2Bytes(text));

    /// <summary>
    /// Writes how many bytes follow, then the first length bytes of an array, or all of them if length is -1. Null counts as
    /// empty.
    /// </summary>
    public void Write(byte[]? bytes, int length = -1)
    {
        var written = bytes.AsSpan(0, length < 0 || bytes is null ? bytes?.Length ?? 0 : length);
        Write(written.Length);
        put(written);
    }

    /// <summary>Writes the number of items in a list, then the items. Null counts as empty.</summary>
    public void Write(IList? list) => Write(list, list?.Count ?? 0);

    /// <summary>Writes count, then the first count items of a list. If the list is null, count must be 0.</summary>
    public void Write(IList? list, int count)
    {
        Write(count);
        for (int i = 0; i < count && list is not null; i++) Write(list[i]);
    }

    /// <summary>Writes the number of entries, then each key with its value. Null counts as empty.</summary>
    public void Write(IDictionary? map)
    {
        Write(map?.Count ?? 0);
        if (map is null) return;
        foreach (DictionaryEntry entry in map)
        {
            Write(entry.Key);
            Write(entry.Value);
        }
    }

    /// <summary>Writes the fields of a record. Writes nothing for null. A reader can't recognise that, and misreads whatever follows.</summary>
    public void Write(VennaBufferBase? record) => record?.WriteRecord(this);

    /// <summary>Writes a value according to its type. Throws for null and for types that records can't contain.</summary>
    public void Write(object? value)
    {
        switch (value)
        {
            case bool flag: write(flag ? (byte)1 : (byte)0); break;
            case byte number: write(number); break;
            case short number: write(number); break;
            case ushort number: write(number); break;
            case int number: write(number); break;
            case uint number: write(number); break;
            case long number: write(number); break;
            case ulong number: write(number); break;
            case Enum member: write(Convert.ToInt32(member, CultureInfo.InvariantCulture)); break;
            case string text: Write(text); break;
            case byte[] bytes: Write(bytes); break;
            case VennaBufferBase record: Write(record); break;
            case IDictionary map: Write(map); break;
            case IList list: Write(list); break;
            default: throw new NotSupportedException($"write object error: unsupport type. {value}\n");
        }
    }

    /// <summary>
    /// Writes the value of a field whose type is kind. A text or list may be null and counts as empty. A record shouldn't be
    /// null: nothing is written for it, and the reader misreads whatever follows.
    /// </summary>
    internal void Write(Type kind, object? value)
    {
        if (value is not null) Write(value);
        else if (!kind.IsAssignableTo(typeof(VennaBufferBase))) Write(0);
    }

    void write<T>(T number) where T : unmanaged, IBinaryInteger<T>
    {
        number = ByteConverter.ReverseEndian(number);
        put(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in number)));
    }
}
