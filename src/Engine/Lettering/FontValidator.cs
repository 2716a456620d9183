using System.Text;

namespace Vorlane.Engine;

/// <summary>Checks that font files are intact, and that the default font has each character of every text in content.</summary>
sealed class FontValidator : IContentChecker
{
    readonly HashSet<Rune> known = [];

    /// <summary>Returns true for the folder "fonts".</summary>
    public bool Reads(string kind) => kind == "fonts";

    /// <summary>Reports a damaged font. For the default font, also reports each character in content that the font lacks.</summary>
    public void Check(ContentFile file, ContentLibrary library)
    {
        if (file.Extension != ".ttf") return;
        if (!FontLibrary.IsIntact(library.Folder.ReadBytes(file))) library.Problems.Add(file.Name, 1, "the font is damaged");
        else if (file == FontLibrary.FileOf(FontLibrary.DefaultName))
            foreach (string key in library.Folder.Keys)
                if (library.Folder.Find(key) is { } json) CheckTexts(json, library.Problems);
    }

    void CheckTexts(Json json, Problems problems)
    {
        foreach (var (_, value) in json.Members) CheckTexts(value, problems);
        foreach (var item in json.Items) CheckTexts(item, problems);
        foreach (var character in json.Text.EnumerateRunes())
            if (!Rune.IsControl(character) && !known.Contains(character) && !Knows(character))
                problems.Add(json, $"the default font has no character '{character}'");
    }

    bool Knows(Rune character) => App.Current.Graphics.Fonts.Default.Has(character) && known.Add(character);
}
