namespace Vorlane.Engine;

/// Everything found wrong in content, in the form that editors and build logs understand.
public sealed class Problems
{
    readonly SortedSet<(string File, int Line, string Message)> found = [];

    /// Raised for each new one, with its line of text.
    public event Action<string>? Found;

    public int Count => found.Count;

    /// In the order of the files.
    public IEnumerable<string> Lines => found.Select(TextOf);

    /// In files whose names begin like this.
    public bool AreIn(string place)
    {
        foreach (var problem in found)
            if (problem.File.StartsWith(place, StringComparison.Ordinal)) return true;
        return false;
    }

    public void Add(Json where, string message) => Add(where.File, where.Line, message);

    /// Of a word that nothing is called by, with the known one that is close to it.
    public void Add(Json where, string message, string unknown, IEnumerable<string> known) => Add(where, message + Hint(unknown, known));

    /// A fault in a template shows up wherever the template is used: it is told once.
    public void Add(string file, int line, string message)
    {
        if (found.Add((file, line, message))) Found?.Invoke(TextOf((file, line, message)));
    }

    static string TextOf((string File, int Line, string Message) problem) => $"{problem.File}({problem.Line}): {problem.Message}";

    /// " (did you mean 'x'?)" when one of the known words is close to the unknown one.
    public static string Hint(string unknown, IEnumerable<string> known)
    {
        var best = known.Select(word => (Word: word, Distance: Distance(unknown.ToLowerInvariant(), word.ToLowerInvariant())))
                        .DefaultIfEmpty(("", int.MaxValue)).MinBy(entry => entry.Item2);
        return best.Item2 <= (unknown.Length + 2) / 3 ? $" (did you mean '{best.Item1}'?)" : "";
    }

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
