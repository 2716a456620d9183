using System.Text;

namespace Vorlane.Engine;

/// Where a line may end: between any two Chinese characters, but only between Latin words. None begins with a comma or a closing
/// bracket, none ends with an opening one.
static class LineBreaks
{
    const int FirstChinese = 0x2E80;
    const string Closing = "，。、；：！？”’）》」』】〉〕…—·％,.;:!?)]}>%", Opening = "“‘（《「『【〈〔([{<";

    public static bool Allow(Rune before, Rune after)
    {
        if (Rune.IsWhiteSpace(after)) return false;
        if (Rune.IsWhiteSpace(before)) return true;
        bool isWord = before.Value < FirstChinese && after.Value < FirstChinese;
        return !isWord && !IsIn(Closing, after) && !IsIn(Opening, before);
    }

    /// Nobody reads it aloud.
    public static bool IsMark(Rune character) => Rune.IsWhiteSpace(character) || IsIn(Closing, character) || IsIn(Opening, character);

    static bool IsIn(string characters, Rune character) => character.IsBmp && characters.Contains((char)character.Value);
}
