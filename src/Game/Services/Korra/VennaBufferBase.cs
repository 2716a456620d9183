using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Korra;

/// <summary>
/// Base class for the records that the game and the game service exchange. A record is sent as its public fields in the order of
/// their declaration, so moving a field changes the format.
/// </summary>
public abstract class VennaBufferBase
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> known = [];

    FieldInfo[] fields => known.GetOrAdd(GetType(), static type =>
        [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).OrderBy(f => f.MetadataToken)]);

    /// <summary>
    /// Writes all public fields in the order of their declaration. A text or list may be null and counts as empty. A field that
    /// holds another record shouldn't be null: nothing is written for it, and the reader misreads whatever follows. Throws if a
    /// field can't be written.
    /// </summary>
    public virtual void WriteTo(VennaBufferWriter writer)
    {
        foreach (var field in fields) writer.Write(field.FieldType, field.GetValue(this));
    }

    /// <summary>
    /// Reads all public fields in the order of their declaration. If the data ends early, the remaining fields stay unchanged,
    /// but a bool becomes false. An empty text leaves its field unchanged, too.
    /// </summary>
    public virtual void ReadFrom(VennaBufferReader reader)
    {
        foreach (var field in fields)
            if (reader.Read(field.FieldType, field.GetValue(this)) is { } value) field.SetValue(this, value);
    }

    /// <summary>Called before the fields are written. An override writes what precedes them.</summary>
    protected virtual void BeforeEncode(VennaBufferWriter writer) { }

    /// <summary>Called before the fields are read. An override reads what precedes them.</summary>
    protected virtual void BeforeDecode(VennaBufferReader reader) { }

    /// <summary>Encodes the record. Returns false, and null bytes, if a field has a value that can't be written.</summary>
    public bool Encode([NotNullWhen(true)] out byte[]? bytes)
    {
        var writer = new VennaBufferWriter();
        bytes = Encode(writer) ? writer.GetBufferData() : null;
        return bytes is not null;
    }

    /// <summary>
    /// Appends the record to what the writer contains. Returns false if a field has a value that can't be written; the fields
    /// before it may have been written then.
    /// </summary>
    public bool Encode(VennaBufferWriter? writer) => writer is not null && succeeds(() => WriteRecord(writer));

    /// <summary>
    /// Fills the record from bytes. Returns false if the bytes are damaged; some fields may have changed then. Use a new record:
    /// fields whose values are missing or empty in the bytes can keep their old values.
    /// </summary>
    public bool Decode(byte[]? bytes) => bytes is not null && Decode(CreateReader(bytes));

    /// <summary>Creates the reader with which Decode reads these bytes.</summary>
    protected virtual VennaBufferReader CreateReader(byte[] bytes) => new(bytes);

    /// <summary>
    /// Fills the record from the reader's current position. Returns false if the data is damaged; some fields may have changed
    /// then.
    /// </summary>
    public bool Decode(VennaBufferReader? reader) => reader is not null && succeeds(() => ReadRecord(reader));

    /// <summary>
    /// Appends the record to what the writer contains. Throws if a field has a value that can't be written; Encode returns false
    /// instead.
    /// </summary>
    internal void WriteRecord(VennaBufferWriter writer)
    {
        BeforeEncode(writer);
        WriteTo(writer);
    }

    /// <summary>Fills the record from the reader's current position. Throws if the data is damaged; Decode returns false instead.</summary>
    internal void ReadRecord(VennaBufferReader reader)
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

/// <summary>Base class for records that begin with a number, which tells the receiver what to do.</summary>
public abstract class ActionBufferBase(int action = 0) : VennaBufferBase
{
    /// <summary>Number that tells the receiver what to do.</summary>
    public int Action { get; private set; } = action;

    /// <summary>Writes the number of the action before the fields.</summary>
    protected override void BeforeEncode(VennaBufferWriter writer) => writer.Write(Action);

    /// <summary>Reads the number of the action before the fields.</summary>
    protected override void BeforeDecode(VennaBufferReader reader) => Action = (int)(reader.Read(typeof(int), null) ?? Action);
}

/// <summary>A record without fields. Contains only Action, the number that tells the receiver what to do.</summary>
public sealed class Action(int action = 0) : ActionBufferBase(action);
