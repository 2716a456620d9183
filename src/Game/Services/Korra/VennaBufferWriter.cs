using System.Collections;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Korra;

/// Writes what records hold: numbers with their highest byte first; texts, lists and maps behind their count.
public class VennaBufferWriter(MemoryStream stream)
{
    protected MemoryStream Stream => stream;

    public VennaBufferWriter(int capacity = 128) : this(new MemoryStream(capacity)) { }

    /// A copy of all that was written.
    public byte[] GetBufferData() => stream.ToArray();

    /// Makes room for more bytes.
    public void Reserve(int len)
    {
        if (stream.Capacity - stream.Length < len) stream.Capacity = (stream.Capacity + len) * 2;
    }

    void put(ReadOnlySpan<byte> bytes)
    {
        Reserve(bytes.Length);
        stream.Write(bytes);
    }

    public void Write(string? text) => Write(ByteConverter.String2Bytes(text));

    /// -1 stands for all of them.
    public void Write(byte[]? bytes, int length = -1)
    {
        var written = bytes.AsSpan(0, length < 0 || bytes is null ? bytes?.Length ?? 0 : length);
        Write(written.Length);
        put(written);
    }

    public void Write(IList? list) => Write(list, list?.Count ?? 0);

    /// Only the first ones, as many as count says.
    public void Write(IList? list, int count)
    {
        Write(count);
        for (int i = 0; i < count && list is not null; i++) Write(list[i]);
    }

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

    /// One that is absent leaves no trace.
    public void Write(VennaBufferBase? record) => record?.Put(this);

    /// By what the value is. Fails for one that is absent, or that records cannot hold.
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

    /// A field of that kind, which may be absent.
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
