using static Vorlane.Painter.Gleam;

namespace Vorlane.Painter;

/// Earth that was heaped up for ages, layer upon layer, and the jars that people broke and left in it; painted as all that is buried.
static class Shards
{
    public static readonly Painting[] All = [new("sunk-jars", Jars)];

    static PropCanvas Jars()
    {
        var paper = Buried.Paper();
        var dice = new Dice(6);
        for (int layer = 0; layer < 5; layer++) Heap(paper, 500 - 110 * layer, dice);
        for (int layer = 0; layer < 5; layer++) Part(paper, 462 - 108 * layer, 940 - 90 * (layer % 3));
        for (int i = 0; i < 9; i++) Shard(paper, -880 + 190 * i + dice.Range(0f, 90), 452 - 108 * (i % 3), dice);
        Jar(paper, new(-60, 340, 1.05f, -.4f));
        Jar(paper, new(-600, 360, .85f, .2f));
        Jar(paper, new(450, 330, .85f, .9f));
        return paper;
    }

    /// Two pulls from the middle, each of which is torn where it runs out.
    static void Heap(PropCanvas paper, float y, Dice dice)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            float bend = dice.Range(-16f, 16), end = dice.Range(860f, 1020);
            paper.Stroke([(-60 * side, y - bend, 60), (400 * side, y + bend, 64), (700 * side, y - bend, 58), (end * side, y, 40)], new()
                { Ink = dice.Range(.6f, .9f), Cover = .9f, Rim = 0, Soft = .05f, Bristle = 7, Wobble = .1f, Part = .5f, Seed = y + side });
        }
    }

    /// A dark line between two layers.
    static void Part(PropCanvas paper, float y, float end) => paper.Pull([(-end, y, 2), (-600, y + 12, 9), (-300, y - 4, 5), (100, y + 8, 10),
        (500, y - 6, 6), (end, y + 8, 1)], Gone with { Seed = y });

    static void Shard(PropCanvas paper, float x, float y, Dice dice)
    {
        float size = dice.Range(26f, 50), lean = dice.Range(-20f, 20);
        paper.Fill([(x - size, y + lean), (x - .2f * size, y + .7f * size), (x + size, y - lean), (x + .1f * size, y - .5f * size)],
            new() { Ink = .25f, Cover = 1, Contour = 1.6f, Edge = 4, Wobble = .03f, Seed = x });
    }

    static void Jar(PropCanvas paper, Lying jar)
    {
        paper.Fill([jar.At(-70, 130), jar.At(-78, 100), jar.At(-150, 55), jar.At(-186, -15), jar.At(-150, -105), jar.At(-75, -168), jar.At(75, -168),
            jar.At(150, -105), jar.At(186, -15), jar.At(150, 55), jar.At(78, 100), jar.At(70, 130)], Whole with { Seed = jar.X }, jar.Aside);
        foreach (float up in (ReadOnlySpan<float>)[58, -44])
            paper.Pull([jar.Dab(-150, up, 2), jar.Dab(-80, up - 26, 6), jar.Dab(60, up - 28, 7), jar.Dab(150, up, 2)], Gone);
        var wave = new Dab[13]; // between these two lines
        for (int i = 0; i < wave.Length; i++)
        {
            float part = i / 6f - 1, round = MathF.Sqrt(1.01f - part * part);
            wave[i] = jar.Dab(172 * part, (i % 2 == 0 ? -14 : 34) - 34 * round, 8);
        }
        paper.Pull(wave, Gone);
        paper.Pull([jar.Dab(-76, 146, 16), jar.Dab(0, 168, 19), jar.Dab(76, 146, 16)], Lit with { Seed = jar.X }); // its mouth
        paper.Stroke([jar.Dab(-58, 146, 8), jar.Dab(0, 146, 20), jar.Dab(58, 146, 8)], new() { Ink = 3, Cover = 1, Rim = 0 });
        paper.Pull([jar.Dab(-82, 146, 18), jar.Dab(0, 120, 22), jar.Dab(82, 146, 18)], Lit with { Seed = jar.X + 1 });
    }
}
