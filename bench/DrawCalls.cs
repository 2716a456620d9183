namespace Vorlane.Bench;

/// <summary>Counts the draw calls of a frame, and how often a quad covers the whole of it. Both are the same on every computer.</summary>
static class DrawCalls
{
    const int WarmUp = 600, Frames = 600;

    sealed class Counter() : NullRenderer(1280, 720)
    {
        Rect view;
        bool isFullSize; // true while the target has the size of the frame
        public int FullScreenQuads;

        public override void SetTarget(Texture? target, Rect view, Color? clear, int page) =>
            (this.view, isFullSize) = (view, target is null || (target.Width, target.Height) == (Width, Height));

        public override void Draw(ReadOnlySpan<Vertex> quads, in RenderState state)
        {
            for (int i = 0; isFullSize && i < quads.Length; i += 4)
            {
                var covered = Rect.FromCorners(quads[i].Position, quads[i + 2].Position).Inflate(view.Width * .001f);
                if (covered.Contains(view.Min) && covered.Contains(view.Max)) FullScreenQuads++;
            }
        }
    }

    public static IEnumerable<Result> Measure()
    {
        foreach (var (scene, level) in ((string, int)[])[("Twins", 0), ("1_Guide", 4), ("2_NormalSword", 6)])
        {
            var renderer = new Counter { IsHeadless = false };
            using var run = new GameSession(new LaunchOptions { Scene = scene, Level = level }, new Platform { Renderer = renderer });
            List<double> calls = [], quads = [];
            for (int i = 0; i < WarmUp + Frames; i++)
            {
                run.RunFrame();
                renderer.FullScreenQuads = 0;
                run.App.Graphics.Draw();
                if (i < WarmUp) continue;
                calls.Add(run.App.Graphics.Batch.DrawCalls);
                quads.Add(renderer.FullScreenQuads);
            }
            (double callCount, double quadCount) = (Bench.Median(calls), Bench.Median(quads));
            yield return new($"draw calls, full-screen quads, {scene}:{level}", "at most 30, 2", $"{callCount}, {quadCount}",
                callCount <= 30 && quadCount <= 2);
        }
    }
}
