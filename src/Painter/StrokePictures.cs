namespace Vorlane.Painter;

/// Strokes to be laid along lines and behind what flies. They are white: their colour is chosen when they are drawn.
static class StrokePictures
{
    public static void Paint(Pages pages)
    {
        // Drawn with a full brush that runs dry and tears.
        Save("trail", [6, 7, 60, 27, 200, 29, 420, 28, 640, 27], new Brush { Ink = 1.7f, DryStart = .05f, Dry = 1, Tail = .25f, Bristle = 5, Wobble = .1f, Soft = .12f, Seed = 3 });
        // Goes on without end: it is cut off straight on both sides.
        Save("line", [-20, 24, 320, 25, 660, 24], new Brush { Ink = 1.5f, DryStart = .35f, Dry = .4f, Bristle = 4, Wobble = .12f, Soft = .15f, Seed = 8 });
        // Pressed down and lifted off again.
        Save("dash", [8, 4, 90, 21, 330, 27, 560, 17, 632, 1], new Brush { Ink = 1.8f, DryStart = .05f, Dry = .7f, Bristle = 4, Wobble = .12f, Soft = .12f, Seed = 5 });

        SaveWet();
        SaveChain();
        SaveTurn();

        void Save(string name, float[] line, Brush brush)
        {
            var canvas = new InkCanvas(640, 64);
            var points = new Vector3[line.Length / 2];
            for (int i = 0; i < points.Length; i++) points[i] = new(line[i * 2], 32, line[i * 2 + 1]);
            canvas.Stroke(points, brush);
            Keep(name, canvas);
        }

        // The stroke that newcomers are shown: ink has gathered along its border, its tail is nearly dry, and some of it has splashed aside.
        void SaveWet()
        {
            var canvas = new InkCanvas(640, 64);
            canvas.Stroke([new(8, 32, 4), new(90, 31, 20), new(210, 34, 23), new(360, 30, 18), new(480, 34, 20), new(634, 32, 9)],
                new Brush { Ink = 1.1f, Rim = 1.6f, DryStart = .05f, Dry = 1, Tail = .3f, Bristle = 5, Wobble = .1f, Soft = .12f, Seed = 3 });
            foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(96, 6, 2.4f), (112, 4, 1.3f), (188, 59, 2.8f), (204, 60, 1.4f), (296, 5, 2), (372, 58, 2.4f), (388, 5, 1.4f), (470, 6, 2.2f), (540, 58, 1.6f)])
                canvas.Stroke([new(x - size * 2, y, size * .6f), new(x + size, y, size)], new Brush { Ink = 2, Seed = x }); // longer than high: the strip is drawn out
            Keep("wet", canvas);
        }

        // Links seen from the front and from the side by turns. It goes on without end.
        void SaveChain()
        {
            var canvas = new InkCanvas(640, 64);
            var iron = new Brush { Ink = 1.8f, Dry = .1f, Bristle = 4, Wobble = .06f, Soft = .1f, Seed = 11 };
            var link = new Vector3[25];
            for (int x = 0; x <= 640; x += 160)
            {
                for (int i = 0; i < link.Length; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * i / (link.Length - 1));
                    link[i] = new(x + 80 + 52 * cos, 32 + 21 * sin, 12);
                }
                canvas.Stroke(link, iron);
                canvas.Stroke([new(x - 44, 32, 15), new(x + 44, 32, 15)], iron);
            }
            Keep("chain", canvas);
        }

        // Flung round something with a full brush: it sets down heavily, runs dry before it is round, and single hairs go their own way.
        void SaveTurn()
        {
            const int size = 240;
            var canvas = new InkCanvas(size, size);
            Span<(float Part, float Reach, float Width, float Dry)> hairs = [(.9f, 98, 10, 1.05f), (.8f, 109, 2, .8f), (.66f, 86, 1.6f, .7f), (.97f, 92, 1.2f, .9f)];
            foreach (var (part, reach, width, dry) in hairs)
            {
                var line = new Vector3[25];
                for (int i = 0; i < line.Length; i++)
                {
                    float along = i / (line.Length - 1f), swell = MathF.Sin(along * 7 + 1) * 2.4f;
                    var (sin, cos) = MathF.SinCos(.6f - along * part * MathF.Tau);
                    line[i] = new(size / 2 + cos * (reach + swell), size / 2 - sin * (reach - swell), width * (Math.Min(1, .5f + along * 9) - along * .62f));
                }
                canvas.Stroke(line, new Brush { Ink = 1.5f, Dry = dry, DryStart = .12f, Bristle = 4, Wobble = .26f, Soft = .08f, Seed = reach });
            }
            pages.Save("strokes/turn", canvas.Stencil(), size, size, new(2, 2), new(1, 1));
        }

        void Keep(string name, InkCanvas canvas) =>
            pages.Save("strokes/" + name, canvas.Stencil(), canvas.Width, canvas.Height, new(10, 1), new(0, .5f));
    }
}
