namespace Vorlane.Tests;

public sealed class PortraitTests
{
    // Text stands beside the scroll, so wings and hair must stay within it while they move.
    [Fact]
    public void CreaturePortraitsStayWithinTheirScroll()
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(EnemyConfig).Assembly),
            new Platform { Renderer = new NullRenderer(1920, 1080) { IsHeadless = false } });
        var scroll = new SceneObject("Scroll");
        var portrait = scroll.Add(new Portrait());
        scroll.Add(new Box(size: new(386, 700)));
        app.Scenes.Active.Add(scroll);
        var beyond = new SortedSet<string>();
        foreach (var creature in app.Content.Tables<EnemyConfig>())
        {
            portrait.Show(creature);
            for (int i = 0; i < 200 && creature.Figure is not null; i++)
            {
                app.RunFrame();
                var seen = scroll.GetInChildren<Figure>()!.VisibleArea;
                // The painted scroll is a little wider than its box.
                if (Math.Max(Math.Abs(seen.X), Math.Abs(seen.Max.X)) > 210 || seen.Y < -365) beyond.Add(creature.Name);
            }
        }
        Assert.Empty(beyond);
    }
}
