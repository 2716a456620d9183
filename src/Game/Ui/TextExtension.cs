namespace Vorlane;

public static class TextExtension
{
    /// As much of it as has room in the text's box, with an ellipsis for the rest.
    public static void SetTextWithEllipsis(this Text textComponent, string? value)
    {
        textComponent.Words = value ?? "";
        var room = textComponent.Get<Box>()!.Size;
        for (int kept = textComponent.Words.Length - 1; kept >= 0 && isTooLarge(); kept--) textComponent.Words = value![..kept] + "…";

        bool isTooLarge() => textComponent.Extent.X > room.X || textComponent.Extent.Y > room.Y;
    }
}
