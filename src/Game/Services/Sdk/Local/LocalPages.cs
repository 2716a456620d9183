using System.Text;
using System.Text.RegularExpressions;

namespace Skarn.Nuva.Local;

/// <summary>The game's own web pages, in content/pages/, such as the privacy policy. The system's browser shows them.</summary>
sealed partial class LocalPages : IContentChecker
{
    const string Kind = "pages";

    /// <summary>
    /// Returns the URL with which the browser can open a page: a web address, or the file name of one of the game's own pages.
    /// Returns null for anything else, so that nothing but pages can be opened.
    /// </summary>
    public static string? FindUrl(string page)
    {
        if (Uri.TryCreate(page, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https") return uri.AbsoluteUri;
        var content = App.Current.Content.Folder;
        string ending = Path.GetExtension(page);
        bool isOurs = ending == ".html" && content.Has(new ContentFile($"{Kind}/{page[..^ending.Length]}", ending));
        return isOurs ? new Uri(Path.Combine(content.Path, Kind, page)).AbsoluteUri : null;
    }

    /// <summary>Returns true if kind is "pages", the folder whose files this class checks.</summary>
    public bool Reads(string kind) => kind == Kind;

    /// <summary>Checks the links in a page (file). For each link to a missing file, adds an error to the library's problems.</summary>
    public void Check(ContentFile file, ContentLibrary library)
    {
        string[] lines = Encoding.UTF8.GetString(library.Folder.ReadBytes(file)).Split('\n');
        for (int i = 0; i < lines.Length; i++)
            foreach (Match link in Link().Matches(lines[i]))
                if (!File.Exists(Path.Combine(library.Folder.Path, Kind, link.Groups[1].Value)))
                    library.Problems.Add(file.Name, i + 1, $"there is no file '{link.Groups[1].Value}'");
    }

    [GeneratedRegex("""(?:href=|src=|url\()"([^":]+)["]""")]
    private static partial Regex Link();
}
