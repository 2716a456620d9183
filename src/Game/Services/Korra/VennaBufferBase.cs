using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Korra;

/// A record as the game service sends and takes it: its public fields in their order, without names or tags.
public abstract class VennaBufferBase
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> known = [];

    FieldInfo[] fields => known.GetOrAdd(GetType(), static type =>
        [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).OrderBy(f => f.MetadataToken)]);

    public virtual void WriteTo(VennaBufferWriter writer)
    {
        foreach (var field in fields) writer.Write(field.FieldType, field.GetValue(this));
    }

    public virtual void ReadFrom(VennaBufferReader reader)
    {
        foreach (var field in fields)
            if (reader.Read(field.FieldType, field.GetValue(this)) is { } value) field.SetValue(this, value);
    }

    /// Stands before the fields.
    protected virtual void BeforeEncode(VennaBufferWriter writer) { }
    protected virtual void BeforeDecode(VennaBufferReader reader) { }

    /// False for a record that cannot be written.
    public bool Encode([NotNullWhen(true)] out byte[]? bytes)
    {
        var writer = new VennaBufferWriter();
        bytes = Encode(writer) ? writer.GetBufferData() : null;
        return bytes is not null;
    }

    public bool Encode(VennaBufferWriter? writer) => writer is not null && succeeds(() => Put(writer));

    /// False for bytes that are no such record; it may be partly filled then. Fields missing at the end keep their values.
    public bool Decode(byte[]? bytes) => bytes is not null && Decode(ReaderOf(bytes));

    protected virtual VennaBufferReader ReaderOf(byte[] bytes) => new(bytes);

    public bool Decode(VennaBufferReader? reader) => reader is not null && succeeds(() => Take(reader));

    internal void Put(VennaBufferWriter writer)
    {
        BeforeEncode(writer);
        WriteTo(writer);
    }

    internal void Take(VennaBufferReader reader)
    {
        BeforeDecode(reader);
        ReadFrom(reader);
    }

    static bool succeeds(System.Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }
}

/// A record that begins with the number of what is to be done.
public abstract class ActionBufferBase(int action = 0) : VennaBufferBase
{
    public int Action { get; private set; } = action;

    protected override void BeforeEncode(VennaBufferWriter writer) => writer.Write(Action);
    protected override void BeforeDecode(VennaBufferReader reader) => Action = (int)(reader.Read(typeof(int), null) ?? Action);
}

/// Nothing but that number.
public sealed class Action(int action = 0) : ActionBufferBase(action);
