using System.Text;

namespace Vorlane.Engine;

/// <summary>
/// Decides where lines may end: between any two Chinese characters, but only between Latin words. No line starts with a comma or
/// a closing bracket, and none ends with an opening bracket.
/// </summary>
static class LineBreaks
{
    const int FirstChinese = 0x2E80;
    const string Closing = "，。、；：！？”’）》」』】〉〕…—·％,.;:!?)]}>%", Opening = "“‘（《「『【〈〔([{<";

    /// <summary>Returns true if a line may end between these two characters.</summary>
    public static bool IsAllowed(Rune before, Rune after)
    {
        if (Rune.IsWhiteSpace(after)) return false;
        if (Rune.IsWhiteSpace(before)) return true;
        bool isWord = before.Value < FirstChinese && after.Value < FirstChinese;
        return !isWord && !IsIn(Closing, after) && !IsIn(Opening, before);
    }

    /// <summary>Returns true if a character is white space or punctuation.</summary>
    public static bool IsSpaceOrPunctuation(Rune character) => Rune.IsWhiteSpace(character) || IsIn(Closing, character) || IsIn(Opening, character);

    static bool IsIn(string characters, Rune character) => character.IsBmp && characters.Contains((char)character.Value);
}
