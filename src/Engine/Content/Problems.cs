namespace Vorlane.Engine;

/// <summary>Collects all errors in content, each once, in the format that editors and build logs understand.</summary>
public sealed class Problems
{
    readonly SortedSet<(string File, int Line, string Message)> found = [];

    /// <summary>Raised for each new error with its message, as in Lines.</summary>
    public event Action<string>? Found;

    /// <summary>Number of different errors so far.</summary>
    public int Count => found.Count;

    /// <summary>A message for each error, "file(line): text", in the order of the files.</summary>
    public IEnumerable<string> Lines => found.Select(TextOf);

    /// <summary>Returns true if there are errors in files whose names in content/ start with this text.</summary>
    public bool HasErrorsIn(string path)
    {
        foreach (var problem in found)
            if (problem.File.StartsWith(path, StringComparison.Ordinal)) return true;
        return false;
    }

    /// <summary>Adds an error. where: value in a content file, whose file and line the message names.</summary>
    public void Add(Json where, string message) => Add(where.File, where.Line, message);

    /// <summary>
    /// Adds an error about an unknown word. where: value in a content file, whose file and line the message names. known: all
    /// words that would be right; the message suggests the most similar one.
    /// </summary>
    public void Add(Json where, string message, string unknown, IEnumerable<string> known) => Add(where, message + SuggestionFor(unknown, known));

    /// <summary>
    /// Adds an error, unless it is known already: an error in a prefab is found again wherever the prefab is used. file: its name
    /// in content/. line: counted from 1.
    /// </summary>
    public void Add(string file, int line, string message)
    {
        if (found.Add((file, line, message))) Found?.Invoke(TextOf((file, line, message)));
    }

    static string TextOf((string File, int Line, string Message) problem) => $"{problem.File}({problem.Line}): {problem.Message}";

    /// <summary>Returns " (did you mean 'x'?)" if one of the known words is similar to the unknown one, otherwise an empty text.</summary>
    public static string SuggestionFor(string unknown, IEnumerable<string> known)
    {
        var best = known.Select(word => (Word: word, Distance: Distance(unknown.ToLowerInvariant(), word.ToLowerInvariant())))
                        .DefaultIfEmpty(("", int.MaxValue)).MinBy(entry => entry.Item2);
        return best.Item2 <= (unknown.Length + 2) / 3 ? $" (did you mean '{best.Item1}'?)" : "";
    }

    // Returns how many letters have to be added, removed or replaced to turn one word into the other.
    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                int replaced = diagonal + (a[i - 1] == b[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(replaced, 1 + Math.Min(row[j], row[j - 1]));
            }
        }
        return row[^1];
    }
}
