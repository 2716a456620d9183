using Vorlane.Desktop;

namespace Vorlane.Tests;

/// <summary>Tests what weapons look like.</summary>
[Collection(RealWindow.Name)]
public sealed class RingVisibilityTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int Width = 640, Height = 360, Directions = 90;
    const float Radius = 12, Unit = Height / 32f;

    // The brush may run thin on its way round, and where swords have broken a piece out, but not dry: the whole ring does damage.
    [Theory]
    [InlineData("_ring-line"), InlineData("_red-ring-line")]
    public void RingIsVisibleAllTheWayRound(string stroke) => RealWindow.Use(output, Width, Height, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        renderer.Resize(Width, Height);
        using var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(GameSession).Assembly), new Platform { Renderer = renderer });
        var camera = new SceneObject("Camera");
        camera.Add(new Camera());
        app.Scenes.Active.Add(camera);
        app.RunFrame();
        app.Graphics.Draw();
        uint[] bare = renderer.Read();

        var line = app.Content.Spawn("weapons/" + stroke)!.GetInChildren<Line>()!;
        line.Values.Set("ring", new Vector4(0, 0, Radius, 0));
        line.Values.Set("ends", new Vector4(Radius, 0, 0, Radius));
        line.Loops = true;
        line.SetPoints([.. Enumerable.Range(0, 40).Select(static i => At(i / 40f, Radius))]);
        app.RunFrame();
        app.Graphics.Draw();
        uint[] seen = renderer.Read();
        for (int i = 0; i < Directions; i++)
            Assert.Contains(Enumerable.Range(-10, 21), step =>
            {
                var position = At(i / (float)Directions, Radius + step * .1f) * Unit + new Vector2(Width / 2f, Height / 2f);
                int pixel = (Height - 1 - (int)position.Y) * Width + (int)position.X;
                return Math.Abs((int)(seen[pixel] >> 8 & 255) - (int)(bare[pixel] >> 8 & 255)) > 50; // of green, which red ink darkens too
            });
    });

    static Vector2 At(float turn, float radius) => radius * new Vector2(MathF.Cos(turn * MathF.Tau), MathF.Sin(turn * MathF.Tau));
}
