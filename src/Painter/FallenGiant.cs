using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// A giant who fell, and of whom the earth has left two things to be seen.
static class FallenGiant
{
    public static readonly Painting[] All = [new("giant-face", Face), new("giant-hand", Hand)];

    /// He looks up. What was above his brow has broken off.
    static PropCanvas Face()
    {
        var paper = new PropCanvas(1400, 760, 20, 60);
        var head = new Piece(Giants.Head, new(2.4f, .3f, 0), -.45f, -18, 1.55f, 8);
        Boulder rest = new(new(1.3f, -.6f, 0), new(6.5f, 7.7f, 9), 5), shoulder = new(new(-2.6f, 0, 0), new(4, 4.4f, 2.6f), 2);
        paper.Hew(p => Any(Math.Max(head.Outside(p), rest.Outside(p)), Boulder.Any(p, shoulder)));
        return paper;
    }

    /// It has closed on nothing. Where the wrist broke it stands in its own rubble.
    static PropCanvas Hand()
    {
        var paper = new PropCanvas(1240, 860, 20, 60);
        var hand = new Piece(Giants.OpenHand, new(2.4f, 0, 0), .4f, 9, .98f, 9);
        var arm = new Boulder(new(-1.6f, -.4f, -1.5f), new(4.4f, 2.5f, 1.6f), 3);
        paper.Hew(p => Any(hand.Outside(p), Boulder.Any(p, arm)));
        return paper;
    }
}
