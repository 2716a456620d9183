namespace Vorlane.Tests;

public sealed class PaintingTests
{
    sealed class RenderTargetCounter() : NullRenderer(1280, 720)
    {
        /// <summary>How often something was rendered into a texture.</summary>
        public int Painted { get; set; }

        public override void SetTarget(Texture? target, Rect view, Color? clear, int page) => Painted += target is null ? 0 : 1;
    }

    // All scenes share the map, which is such a painting.
    [Theory]
    [InlineData("100, 50", false)]
    [InlineData("120, 50", true)]
    public void PaintingIsRedrawnInTheNextSceneOnlyInAnotherSize(string next, bool isPainted)
    {
        static string scene(string size) => $$"""{ "Camera": 360, "/View": { "size": [{{size}}], "Painting": "plain" } }""";
        var easel = new RenderTargetCounter { IsHeadless = false };
        using var game = new TestGame(new Platform { Renderer = easel }, ("tables/Mood/plain", """{ "Mood": {} }"""),
            ("scenes/First", scene("100, 50")), ("scenes/Next", scene(next)));
        Assert.True(Paints("First"));
        Assert.Equal(isPainted, Paints("Next"));

        bool Paints(string name)
        {
            game.App.Scenes.Load(name);
            game.Frames(10);
            Assert.Equal(name, game.App.Scenes.Active.Name);
            easel.Painted = 0;
            game.App.Graphics.Draw();
            return easel.Painted > 0;
        }
    }
}
