namespace Vorlane.Tests;

public sealed class InterfaceContentTests
{
    // All controls are shown at once, and one of them is dragged.
    [Fact]
    public void AllUiControlsAllocateNothing()
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(GameSession).Assembly),
            new Platform { Renderer = new NullRenderer(1920, 1080) { IsHeadless = false } });
        app.Content.Spawn("scenes/Interface");
        app.Input.Add(new(InputKind.Press, new(.1f, .77f)));
        var costs = new List<long>();
        for (int i = 0; i < 60; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            app.Input.Add(new(InputKind.Move, new(.1f + i * .001f, .77f)));
            app.RunFrame();
            app.Graphics.Draw();
            costs.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.True(app.Scenes.Find<Slider>()!.Value > .2f);
        Assert.Equal(0, costs.Order().ElementAt(costs.Count / 2));
    }
}
