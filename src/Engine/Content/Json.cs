using System.Text.Json;

namespace Vorlane.Engine;

/// <summary>The kinds of JSON values. List is an array, Text a string.</summary>
public enum JsonKind { Object, List, Text, Number, Bool, Null }

/// <summary>
/// A JSON value of a content file, with its file and line for messages. <see cref="Kind"/> says which of Text, Number, Members
/// and Items holds the value.
/// </summary>
public sealed class Json(string file, int line, JsonKind kind)
{
    /// <summary>Name of the file that contains the value, with its path in content/.</summary>
    public readonly string File = file;

    /// <summary>Line of the file in which the value begins, from 1.</summary>
    public readonly int Line = line;

    /// <summary>What the value is: an object, a list, a text, a number, true or false, or null.</summary>
    public readonly JsonKind Kind = kind;

    /// <summary>The value, if it is a text; otherwise empty.</summary>
    public string Text = "";

    /// <summary>The value, if it is a number. 1 for true, 0 for all other values.</summary>
    public double Number;

    /// <summary>The names and values of an object's members, in the order of the file; otherwise empty.</summary>
    public KeyValuePair<string, Json>[] Members = [];

    /// <summary>The values of a list; otherwise empty.</summary>
    public Json[] Items = [];

    /// <summary>True if this is the JSON value true. The text "true" doesn't count.</summary>
    public bool IsTrue => Kind == JsonKind.Bool && Number == 1;

    /// <summary>Returns a member of an object, or null if there is none.</summary>
    public Json? Get(string key)
    {
        foreach (var (name, value) in Members)
            if (name == key) return value;
        return null;
    }

    /// <summary>Returns a copy of the object with only those members for which the function returns true.</summary>
    public Json Where(Func<KeyValuePair<string, Json>, bool> predicate) => new(File, Line, Kind) { Members = [.. Members.Where(predicate)] };

    /// <summary>
    /// Returns an object with the members of both. If both have a member, the whole value of the newer one is taken.
    /// <see cref="MergeDeep"/> also merges objects within them.
    /// </summary>
    public static Json Merge(Json older, Json newer)
    {
        var members = new List<KeyValuePair<string, Json>>(older.Members);
        foreach (var member in newer.Members)
        {
            int index = members.FindIndex(m => m.Key == member.Key);
            if (index < 0) members.Add(member);
            else members[index] = member;
        }
        return new Json(newer.File, newer.Line, JsonKind.Object) { Members = [.. members] };
    }

    /// <summary>
    /// Returns the older object with all members of the newer one added or replaced. Members that are objects in both are merged
    /// in the same way. A member that is null in the newer one is removed. If one of the two isn't an object, returns the newer
    /// one.
    /// </summary>
    public static Json MergeDeep(Json older, Json newer)
    {
        if (older.Kind != JsonKind.Object || newer.Kind != JsonKind.Object) return newer;
        var members = older.Members.ToList();
        foreach (var (name, value) in newer.Members)
        {
            int index = members.FindIndex(member => member.Key == name);
            if (value.Kind == JsonKind.Null) members.RemoveAll(member => member.Key == name);
            else if (index < 0) members.Add(new(name, value));
            else members[index] = new(name, MergeDeep(members[index].Value, value));
        }
        return new Json(newer.File, newer.Line, JsonKind.Object) { Members = [.. members] };
    }
}

/// <summary>Reads a JSON file into <see cref="Json"/>. Comments and trailing commas are allowed, and duplicate keys are reported.</summary>
public sealed class JsonParser
{
    static readonly JsonReaderOptions Options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    readonly string file;
    readonly byte[] text;
    readonly Problems problems;
    long counted; // up to here, lines are counted
    int line = 1;

    JsonParser(string file, byte[] text, Problems problems) => (this.file, this.text, this.problems) = (file, text, problems);

    /// <summary>Reads the text of a file. Returns null if it isn't valid JSON, which is then reported.</summary>
    public static Json? Read(string file, byte[] text, Problems problems)
    {
        try
        {
            var reader = new Utf8JsonReader(text, Options);
            reader.Read();
            var value = new JsonParser(file, text, problems).Value(ref reader);
            reader.Read(); // throws if anything follows
            return value;
        }
        catch (JsonException fault)
        {
            problems.Add(file, (int)(fault.LineNumber ?? 0) + 1, fault.Message.Split(" LineNumber:")[0]);
            return null;
        }
    }

    Json Value(ref Utf8JsonReader reader)
    {
        int here = LineOf(reader.TokenStartIndex);
        return reader.TokenType switch
        {
            JsonTokenType.StartObject => new(file, here, JsonKind.Object) { Members = Members(ref reader) },
            JsonTokenType.StartArray => new(file, here, JsonKind.List) { Items = Items(ref reader) },
            JsonTokenType.String => new(file, here, JsonKind.Text) { Text = reader.GetString()! },
            JsonTokenType.Number => new(file, here, JsonKind.Number) { Number = reader.GetDouble() },
            JsonTokenType.True => new(file, here, JsonKind.Bool) { Number = 1 },
            JsonTokenType.False => new(file, here, JsonKind.Bool),
            _ => new(file, here, JsonKind.Null),
        };
    }

    KeyValuePair<string, Json>[] Members(ref Utf8JsonReader reader)
    {
        var members = new List<KeyValuePair<string, Json>>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            string key = reader.GetString()!;
            int keyLine = LineOf(reader.TokenStartIndex);
            if (members.Exists(m => m.Key == key)) problems.Add(file, keyLine, $"'{key}' is written twice in the same object");
            reader.Read();
            members.Add(new(key, Value(ref reader)));
        }
        return [.. members];
    }

    Json[] Items(ref Utf8JsonReader reader)
    {
        var items = new List<Json>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) items.Add(Value(ref reader));
        return [.. items];
    }

    int LineOf(long position)
    {
        line += text.AsSpan((int)counted, (int)(position - counted)).Count((byte)'\n');
        counted = position;
        return line;
    }
}
