using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Vorlane;

/// <summary>
/// Writes objects as JSON without whitespace. codeFormat: X4 for upper-case digits in escaped characters, x4 for lower-case ones.
/// writesMembers: true to write plain objects member by member, false to write them as the text that ToString returns.
/// </summary>
sealed class JsonWriter(string codeFormat, bool writesMembers = true)
{
    readonly StringBuilder text = new();

    /// <summary>Returns the value as JSON. Each writer can be used only once.</summary>
    public string Write(object? value)
    {
        write(value);
        return text.ToString();
    }

    void write(object? value)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool flag: text.Append(flag ? "true" : "false"); break;
            case string written: writeText(written); break;
            case Enum member: text.Append(Convert.ToInt32(member, CultureInfo.InvariantCulture)); break;
            // JSON has no infinity and no NaN
            case float or double when !double.IsFinite(Convert.ToDouble(value, CultureInfo.InvariantCulture)): writeText(wordsOf(value)); break;
            case float or double or sbyte or byte or short or ushort or int or uint or long or ulong: text.Append(wordsOf(value)); break;
            case JsonSerializable record: write(record.KeyedJsonDict); break;
            case IDictionary table: writeMembers(pairs(table)); break;
            case IEnumerable list: writeList(list); break;
            default:
                if (writesMembers) writeMembers(members(value));
                else writeText(wordsOf(value));
                break;
        }
    }

    static string wordsOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    static IEnumerable<(string, object?)> pairs(IDictionary table)
    {
        foreach (DictionaryEntry entry in table) yield return (entry.Key.ToString()!, entry.Value);
    }

    static IEnumerable<(string, object?)> members(object value)
    {
        const BindingFlags visible = BindingFlags.Instance | BindingFlags.Public;
        foreach (var property in value.GetType().GetProperties(visible).OrderBy(p => p.MetadataToken))
            if (!isPartOfRecord(value, property)) yield return (property.Name, property.GetValue(value));
        foreach (var field in SaveJson.fieldsOf(value.GetType())) yield return (field.Key, field.Value.GetValue(value));
    }

    // The properties of a value record have hidden fields, which SaveJson.fieldsOf lists under the property's name.
    static bool isPartOfRecord(object value, PropertyInfo property) => SaveJson.fieldsOf(value.GetType()).ContainsKey(property.Name);

    void writeMembers(IEnumerable<(string Name, object? Value)> members)
    {
        text.Append('{');
        int start = text.Length;
        foreach (var (name, value) in members)
        {
            if (text.Length > start) text.Append(',');
            writeText(name);
            text.Append(':');
            write(value);
        }
        text.Append('}');
    }

    void writeList(IEnumerable list)
    {
        text.Append('[');
        int start = text.Length;
        foreach (object? item in list)
        {
            if (text.Length > start) text.Append(',');
            write(item);
        }
        text.Append(']');
    }

    void writeText(string written)
    {
        text.Append('"');
        foreach (char c in written)
        {
            int escape = "\"\\\b\t\n\f\r".IndexOf(c);
            if (escape >= 0) text.Append('\\').Append("\"\\btnfr"[escape]);
            else if (c is >= ' ' and <= '~') text.Append(c);
            else text.Append("\\u").Append(((int)c).ToString(codeFormat, CultureInfo.InvariantCulture));
        }
        text.Append('"');
    }
}
