using Line = (float X, float Y)[];

namespace Vorlane.Painter;

/// Stone that somebody cut in few large masses, and that has weathered since. Each has one wash on all of it, and on the side that is turned from
/// the light one pull of a broad brush, which runs dry on its way down.
sealed class HewnStone(Aslant paper, uint seed)
{
    static readonly Brush Bare = new() { Cover = 1, Rim = 0, Dry = 0, Soft = .02f, Wobble = .04f, Bristle = 9 };
    static readonly Brush Pull = new() { Ink = 1.6f, Falls = true, Rim = 0, DryStart = .2f, Dry = .75f, Soft = .02f, Wobble = .04f, Bristle = 16 };
    static readonly Brush Cast = new() { Ink = .8f, Falls = true, Rim = 0, Soft = .3f, Wobble = .1f, Bristle = 7, Dry = .5f };

    readonly Dice dice = new(seed);

    /// Three lines from its top to its foot: its left border, the ridge between shade and light, and its right border.
    /// tone: how dark it is everywhere.
    public void Block(Line left, Line ridge, Line right, float tone = .25f)
    {
        Line all = [.. left, .. right.Reverse()];
        Fill([.. all.Select(static at => (at.X - 22, at.Y - 46))], Cast);
        Fill(all, Bare with { Ink = tone });
        Shade([.. left.Select(static at => (at.X - 7, at.Y)), .. ridge.Reverse()]); // and over its border, or that would stay pale
    }

    /// What gets no light either: on the dark side it is black.
    public void Shade(params ReadOnlySpan<(float, float)> corners) => Fill(corners, Pull);

    void Fill(ReadOnlySpan<(float X, float Y)> corners, Brush brush) => paper.Fill(corners, brush with { Seed = dice.Range(0f, 50) }, Vector2.UnitY);
}
