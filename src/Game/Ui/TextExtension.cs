namespace Vorlane;

/// <summary>Extension methods for the texts of the interface.</summary>
public static class TextExtension
{
    /// <summary>Shows as much of a text as fits into its box, with an ellipsis in place of the rest.</summary>
    public static void SetTextWithEllipsis(this Text textComponent, string? value)
    {
        textComponent.Words = value ?? "";
        var room = textComponent.Get<Box>()!.Size;
        for (int kept = textComponent.Words.Length - 1; kept >= 0 && isTooLarge(); kept--) textComponent.Words = value![..kept] + "…";

        bool isTooLarge() => textComponent.PreferredSize.X > room.X || textComponent.PreferredSize.Y > room.Y;
    }
}
