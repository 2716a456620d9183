namespace Vorlane.Engine;

/// <summary>Resolves "is" in figure files: merges a file with the one it is based on.</summary>
public static class RigInheritance
{
    /// <summary>
    /// Returns the merged content of a figure file, in which values of the file itself win and null removes an inherited one. Null if the file
    /// doesn't exist.
    /// </summary>
    public static Json? Compose(string key, ContentFolder folder, Problems problems) => Compose(key, folder, problems, []);

    static Json? Compose(string key, ContentFolder folder, Problems problems, List<string> open)
    {
        if (folder.Find("figures/" + key) is not { Kind: JsonKind.Object } own) return null;
        if (own.Get("is") is not { } parent) return own;
        open.Add(key);
        var below = open.Contains(parent.Text) ? null : Compose(parent.Text, folder, problems, open);
        if (below is null) problems.Add(parent, $"there is no figure '{parent.Text}', or it is based on this one");
        var rest = own.Where(member => member.Key != "is");
        return below is null ? rest : Json.MergeDeep(below, rest);
    }
}
