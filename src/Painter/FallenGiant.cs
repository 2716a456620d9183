namespace Vorlane.Painter;

/// A giant who fell on his back, and of whom the earth has left two things to be seen. Upright his head is ten units high.
static class FallenGiant
{
    public static readonly Painting[] All = [new("giant-face", Face), new("giant-hand", Hand)];

    /// The crest of a rock, however deep the rest has sunk.
    static PropCanvas Face()
    {
        var paper = new PropCanvas(1400, 760, 20, 60);
        var rock = new Statue(paper, new(paper, default, 0));
        rock.Break(.6f, 11, [(80, -60), (110, 150), (330, 240), (450, 230), (560, 150), (650, 110), (690, -60)],
            [(330, 240), (340, 120), (320, 40), (380, -60)]); // his throat
        rock.Break(1.3f, 5, [(-500, 300), (-660, 330), (-690, 440), (-660, 530), (-560, 580), (-470, 560), (-430, 480)],
            [(-560, 580), (-580, 500), (-560, 420), (-600, 340)]); // the knot of his hair
        new Statue(paper, new(paper, new(330, 130), -60, 1.55f)).Carve(static p => .85f * Giants.Face(p with { X = .8f * p.X }), -.15f);
        rock.Break(1.3f, 7, [(-190, 640), (-290, 660), (-420, 620), (-520, 540), (-580, 420), (-600, 250), (-570, 100), (-600, -60), (140, -60),
            (150, 60), (90, 130), (40, 230), (-30, 280), (-60, 370), (-130, 430), (-120, 520), (-180, 560)],
            [(-290, 660), (-250, 540), (-330, 400), (-200, 250), (-240, 120), (-130, -60)]);
        return paper;
    }

    /// It has closed on nothing. Where the wrist broke it stands in its own rubble.
    static PropCanvas Hand()
    {
        var paper = new PropCanvas(1240, 860, 20, 60);
        var stone = new Statue(paper, new(paper, new(230, -60), 9, .98f));
        new Statue(paper, new(paper, default, 0)).Break(.5f, 3, [(-610, -60), (-560, 20), (-420, 90), (-300, 105), (-120, 190), (40, 210), (210, 150),
            (330, 90), (420, -60)], [(40, 210), (-40, 120), (20, 40), (-60, -60)]); // his arm
        stone.Carve(Giants.OpenHand, .4f, (0, 60));
        return paper;
    }
}
