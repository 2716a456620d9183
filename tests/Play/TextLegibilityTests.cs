using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// <summary>Tests that all pages are readable on small screens and with weak eyes.</summary>
public sealed class TextLegibilityTests : GameRunTestBase
{
    const float Smallest = 15, Large = 24; // pixels at 1280×720

    [Fact]
    public void TextIsLargeAndContrastingEnoughOnEveryPage()
    {
        var found = new SortedSet<string>();
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        foreach (var type in (ReadOnlySpan<UIPanelType>)[StartPanel, Setting, CustomGraphic, CustomHelp, AboutPanel, PrivacySetting, LogoutTips,
            BigCommonTips, ChapterSelect, SetTouchViewScale, ChapterEnd])
        {
            if (type != StartPanel) UIPanelManager.Instance!.Push(type);
            for (int i = 0; i < 60; i++) run.RunFrame(); // until data has arrived that the page requests
            foreach (var text in UIPanelManager.Instance!.Get(type)!.Object.GetAllInChildren<Text>(withInactive: true)) Read(text);
        }
        Assert.Empty(found);

        void Read(Text text)
        {
            float scale = text.Object.World.M11 / text.Object.GetInParents<Canvas>()!.Object.World.M11 * 1280 / 1920;
            foreach (var (character, _, _, style) in text.Letters)
            {
                float pixels = style.Size * scale, contrast = ContrastOf(style.Color ?? text.Tint, text.Tint);
                if (!System.Text.Rune.IsWhiteSpace(character) && (pixels < Smallest || contrast < (pixels < Large ? 4.5f : 3)))
                    found.Add($"{text.Object}: {pixels:f0} pixels, {contrast:f1} : 1");
            }
        }
    }

    /// <summary>Returns the contrast between a letter and its background: paper behind dark text, ink behind light text.</summary>
    static float ContrastOf(Color letter, Color words)
    {
        var ground = LightOf(words) < .3f ? Color.Paper : Color.Ink;
        float seen = LightOf(Color.Lerp(ground, letter.WithAlpha(1), letter.A)) + .05f, behind = LightOf(ground) + .05f;
        return Math.Max(seen, behind) / Math.Min(seen, behind);
    }

    static float LightOf(Color color) => .2126f * Linear(color.R) + .7152f * Linear(color.G) + .0722f * Linear(color.B);
    static float Linear(float part) => MathF.Pow((part + .055f) / 1.055f, 2.4f);
}
