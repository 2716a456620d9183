using System.Collections;
using System.Globalization;
using System.Text;

namespace Korra;

/// Writes what records hold: numbers with their highest byte first; texts, lists and maps behind their count.
public sealed class VennaBufferWriter(MemoryStream stream)
{
    public VennaBufferWriter(int capacity = 128) : this(new MemoryStream(capacity)) { }

    /// A copy of all that was written.
    public byte[] GetBufferData() => stream.ToArray();

    public void Write(string? text) => Write(text is null ? null : Encoding.UTF8.GetBytes(text));

    /// -1 stands for all of them.
    public void Write(byte[]? bytes, int length = -1)
    {
        var written = bytes.AsSpan(0, length < 0 ? bytes?.Length ?? 0 : length);
        Write(written.Length);
        stream.Write(written);
    }

    public void Write(IList? list)
    {
        Write(list?.Count ?? 0);
        foreach (object? item in list ?? Array.Empty<object>()) Write(item);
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
            case bool flag: stream.WriteByte(flag ? (byte)1 : (byte)0); break;
            case byte number: stream.WriteByte(number); break;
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

    void write<T>(T number) where T : IBinaryInteger<T>
    {
        Span<byte> bytes = stackalloc byte[number.GetByteCount()];
        number.WriteBigEndian(bytes);
        stream.Write(bytes);
    }
}
