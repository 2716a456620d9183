namespace Vorlane.Bench;

/// <summary>Counts the draw calls of a frame, and how often a quad covers the whole of it. Both are the same on every computer.</summary>
static class DrawCalls
{
    const int WarmUp = 600, Frames = 600;

    sealed class Counter() : NullRenderer(1280, 720)
    {
        Rect view;
        bool isWhole;
        public int Passes;

        public override void SetTarget(Texture? target, Rect view, Color? clear, int page) =>
            (this.view, isWhole) = (view, target is null || (target.Width, target.Height) == (Width, Height));

        public override void Draw(ReadOnlySpan<Vertex> quads, in RenderState state)
        {
            for (int i = 0; isWhole && i < quads.Length; i += 4)
            {
                var covered = Rect.FromCorners(quads[i].Place, quads[i + 2].Place).Inflate(view.Width * .001f);
                if (covered.Contains(view.Min) && covered.Contains(view.Max)) Passes++;
            }
        }
    }

    public static IEnumerable<Result> Measure()
    {
        foreach (var (scene, level) in ((string, int)[])[("Twins", 0), ("1_Guide", 4), ("2_NormalSword", 6)])
        {
            var renderer = new Counter { IsHeadless = false };
            using var run = new GameSession(new LaunchOptions { Scene = scene, Level = level }, new Platform { Renderer = renderer });
            List<double> calls = [], passes = [];
            for (int i = 0; i < WarmUp + Frames; i++)
            {
                run.Frame();
                renderer.Passes = 0;
                run.App.Graphics.Draw();
                if (i < WarmUp) continue;
                calls.Add(run.App.Graphics.Batch.DrawCalls);
                passes.Add(renderer.Passes);
            }
            (double call, double pass) = (Bench.Median(calls), Bench.Median(passes));
            yield return new($"frame of {scene}:{level}: draw calls, whole passes", "30, 2", $"{call}, {pass}", call <= 30 && pass <= 2);
        }
    }
}
