namespace Vorlane.Tests;

/// Whoever goes somewhere else while the scene is changing gets there, and sees it.
public sealed class SceneChangeTests
{
    [Theory]
    [InlineData("Hall", "Yard")]
    [InlineData("Yard", "Hall")]
    public void TheLastWishCounts(string first, string last)
    {
        using var run = new Run(Launch.Parse("--seed", "3"), new Platform());
        Frames(60);
        List<string> dark = [];
        for (int gap = 0; gap < 200; gap += 15)
        {
            ScreenManager.Instance.LoadScene(first);
            Frames(gap);
            ScreenManager.Instance.LoadScene(last);
            Frames(12 * 60);
            string scene = run.App.Scenes.Active.Name;
            if (scene != last || ScreenManager.Instance.IsChanging || run.App.Find<ScreenFadeController>()?.IsCovering == true) dark.Add($"{gap}: {scene}");
        }
        Assert.Equal([], dark);

        void Frames(int count)
        {
            for (int i = 0; i < count; i++) run.Frame();
        }
    }
}
