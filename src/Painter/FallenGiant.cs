namespace Vorlane.Painter;

/// A giant who fell on his back, and of whom the earth has left two things to be seen. Upright his head is ten units high.
static class FallenGiant
{
    public static readonly Painting[] All = [new("giant-face", Face), new("giant-hand", Hand)];

    /// He looks up. Brow and cheek lie in the light, the side of his jaw is grey, and what lies below it is dark.
    static PropCanvas Face()
    {
        var paper = new PropCanvas(1400, 760, 20, 60);
        var head = new Statue(paper, new(paper, new(330, 196), -50, 1.42f)); // painted upright, from his chin up
        head.Hew(.95f, .5f, (110, -30), (-70, 80), (-180, 20), (-330, -60), (-330, -420), (110, -420), (60, -260), (96, -130)); // his neck
        head.Hew(.9f, -.9f, (-130, 490), (-130, 560), (-200, 596), (-280, 566), (-290, 490), (-200, 450)); // the knot of his hair
        head.Hew(.55f, .2f, (-130, 500), (-120, 566), (-150, 604), (-200, 596), (-176, 550));
        head.Hew(.88f, -.5f, (50, 474), (-30, 520), (-130, 522), (-240, 470), (-320, 370), (-350, 230), (-330, 60), (-240, -40), (-70, 60),
            (-60, 250), (30, 330));
        head.Hew(.62f, .1f, (52, 476), (-30, 520), (-130, 522), (-240, 470), (-130, 476), (-20, 456), (36, 420));
        head.Hew(.3f, .9f, (56, 476), (108, 440), (146, 380), (170, 322), (162, 290), (138, 270), (172, 218), (230, 160), (222, 138), (174, 122),
            (170, 106), (196, 88), (184, 72), (158, 66), (186, 54), (178, 32), (152, 20), (184, 2), (196, -28), (180, -60), (142, -74), (50, -52),
            (-70, 50), (-92, 150), (-60, 260), (10, 320), (6, 400));
        head.Hew(.12f, .9f, (56, 476), (108, 440), (146, 380), (170, 322), (120, 318), (70, 340), (40, 400)); // his forehead
        head.Hew(.1f, .9f, (136, 262), (172, 218), (230, 160), (196, 158), (150, 190), (124, 236)); // the bridge of his nose
        head.Hew(.54f, .3f, (-92, 220), (-20, 190), (34, 150), (58, 96), (78, 40), (90, -10), (116, -40), (124, -73), (50, -52), (-70, 50),
            (-96, 150)); // his jaw
        head.Hew(.85f, .9f, (168, 310), (128, 304), (70, 284), (34, 258), (80, 264), (114, 256), (138, 270)); // below his brow
        head.Chisel((140, 250, 3), (112, 216, 13), (62, 210, 14), (4, 240, 3)); // a lid that has closed
        head.Hew(.9f, .9f, (222, 138), (174, 122), (150, 124), (148, 140), (176, 144)); // below his nose
        head.Chisel((190, 72, 6), (150, 62, 12), (92, 76, 3));
        head.Hew(.8f, .9f, (180, 34), (152, 20), (124, 26), (138, 42));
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
