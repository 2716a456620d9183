/*
 * Puts each house together on a canvas of its own, drawing on planes that a PerspectiveBuilding
 * supplies: Front() is the front wall, negative distances lie before it and positive ones behind.
 * Walls come first, then damp, openings and posts, then the roof that covers their tops; the gourd
 * and the firewood come last, since they are in front. Stones, jars and firewood draw from a
 * RandomSource with a fixed seed, so an added or moved Range call changes what the same source
 * gives afterwards.
 */
using static Vorlane.Painter.Buildings;

namespace Vorlane.Painter;

/// <summary>Paints houses beside the road, as seen from near.</summary>
static class Huts
{
    /// <summary>
    /// The qualifier is needed: a plain Line would mean this field itself and leave it unset.
    /// </summary>
    static readonly Brush Line = Buildings.Line;
    static readonly Brush Post = new() { Ink = 1.7f, Cover = 1, Dry = .15f, Wobble = .2f };
    static readonly Brush Damp = new() { Ink = .5f, Soft = 1, Dry = .35f, DryStart = .2f, Bristle = 4, FlatStart = true, FlatEnd = true };
    static readonly Brush Stone = Wall with { Ink = .16f, Rim = 0, Bristle = 6, Wobble = .1f };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("hut", Hut), new("tavern", Tavern), new("cottage", Cottage)];

    /// <summary>A hut with plaster that the damp has climbed, and one leaf of its door pushed open.</summary>
    static WorldCanvas Hut()
    {
        const float front = 900, side = 580, eaves = 372;
        var canvas = new WorldCanvas(1500, 760, 60, 64);
        var house = new PerspectiveBuilding(canvas, 300, ribbed: true);
        StandOnStones(house, front, side);
        house.Walls(front, side, 0, eaves);
        var wall = house.Front();
        wall.Stroke([(0, 32, 32), (300, 32, 34), (front, 32, 30)], Damp);
        wall.Window(170, 196, 88, 60);
        // The whole doorway is dark from 330 to 560. The lighter leaf then covers it from 446 on,
        // and the 116 that stay dark are the open half.
        wall.Fill(330, 560, 0, 284, Wall with { Ink = 1.7f });
        wall.Fill(446, 560, 2, 280, Wall with { Ink = .5f, Contour = 1.2f }); // the other leaf
        wall.Window(503, 196, 40, 66);
        wall.Window(716, 196, 84, 60, 2);
        wall.Stroke([(0, 296, 8), (front, 296, 8)], Post);
        house.Side().Window(270, 206, 110, 50);
        foreach (float x in (ReadOnlySpan<float>)[front, 590, 318])
            wall.Stroke([(x, -4, 13), (x + 2, 190, 11), (x, eaves, 12)], Post with { Seed = x });
        wall.Stroke([(0, -6, 17), (2, 190, 14), (0, eaves, 15)], Post);
        house.Roof(RoofEdge.Around(front, side, 110, eaves), RoofEdge.Ridge(front, side, 180, 690), 12);
        return canvas;
    }

    /// <summary>Paints the stones that keep a house's walls out of the wet, and their shadow.</summary>
    static void StandOnStones(PerspectiveBuilding house, float front, float side)
    {
        house.Front(-60).Stroke([(-70, -30, 16), (300, -34, 20), (front + 90, -30, 8)], new() { Ink = .9f, Dry = .5f, Soft = .6f });
        house.Side(-40).Fill(-40, side, -34, 6, Stone with { Ink = 2.2f });
        var (row, random) = (house.Front(-40), new RandomSource(5));
        // next is set in the body and becomes the following x. A stone is 70 to 230 wide and the
        // last one starts before front + 20, so the row can end up to 230 beyond that.
        for (float x = -40, next; x < front + 20; x = next)
        {
            next = x + random.Range(70f, 230);
            float top = random.Range(-6f, 12);
            // The upper corners are drawn in by 5 and 4, so the joints between neighbours widen
            // towards the top.
            row.Fill([(x, -34), (next, -34), (next - 4, top), (x + 5, top + 3)], Stone with { Ink = random.Range(.05f, .5f), Seed = x });
            row.Stroke([(x + 2, top, 3), (x - 2, -36, 7)], Line with { Seed = x });
            row.Stroke([(x, -35, 8), (float.Lerp(x, next, .5f), -37, 5), (next - 14, -35, 1)], Line with { Seed = next });
        }
    }

    /// <summary>A tavern, open towards the road, with rooms above. Its sign is a gourd, for people who cannot read.</summary>
    static WorldCanvas Tavern()
    {
        // The lower roof rises from 336 to 440, where the upper walls begin, 60 further in. Roof
        // and walls both use storey and inside, which keeps them joined.
        const float front = 920, side = 600, eaves = 336, storey = 440, top = 640, inside = 60;
        var canvas = new WorldCanvas(1600, 1080, 60, 60);
        var house = new PerspectiveBuilding(canvas, 320, ribbed: true);
        var wall = house.Front();
        StandOnStones(house, front, side);
        house.Walls(front, side, 0, eaves);
        wall.Stroke([(0, 32, 32), (300, 32, 34), (front, 32, 30)], Damp);
        // Comes before the posts, because those at 310 and 800 cover the edges of the opening at
        // 320 and 790.
        PaintTaproom(house);
        wall.Window(162, 190, 96, 64, 1);
        house.Side().Window(270, 190, 100, 46);
        foreach (float x in (ReadOnlySpan<float>)[front, 800, 310])
            wall.Stroke([(x, -4, 13), (x + 3, 160, 11), (x, eaves, 12)], Post with { Seed = x });
        wall.Stroke([(0, -6, 17), (3, 160, 14), (0, eaves, 15)], Post);
        // Written out instead of using Around, because one side stands out by 100 and the others
        // by 110.
        house.Roof(new(-110, front + 110, -110, side + 100, eaves), RoofEdge.Around(front, side, -inside, storey), 4);
        house.Walls(front, side, storey, top, inside);
        // x still counts from the corner of the lower storey, so the upper front runs from 60 to
        // 860.
        var above = house.Front(inside);
        above.Window(178, 532, 84, 56, 2);
        above.Window(452, 538, 108, 50, lit: true);
        above.Window(744, 530, 70, 58);
        above.Shutter(640, 530, 44, 54);
        house.Side(inside).Window(300, 536, 96, 46);
        foreach (float x in (ReadOnlySpan<float>)[front - inside, 594, 328, inside])
            above.Stroke([(x, storey, 11), (x + 2, top, 10)], Post with { Seed = x });
        above.Stroke([(inside, storey + 14, 8), (front - inside, storey + 14, 8)], Post with { Seed = 2 });
        house.Roof(RoofEdge.Around(front, side, 40, top), RoofEdge.Ridge(front, side, 230, 900), 9);
        HangGourd(canvas);
        return canvas;
    }

    /// <summary>Paints the dark taproom, with jars on its shelves and a counter in front.</summary>
    static void PaintTaproom(PerspectiveBuilding house)
    {
        var wall = house.Front();
        wall.Fill(320, 790, 4, 276, Wall with { Ink = 1.9f, Rim = 0, Bristle = 6 });
        var random = new RandomSource(31);
        foreach (var (shelf, from, to) in (ReadOnlySpan<(float, float, float)>)[(152, 350, 610), (214, 440, 760)])
        {
            // The step does not depend on the size: at a step near 38, two jars of size 1.25, each
            // about 47 wide, overlap.
            for (float x = from + 30; x < to - 20; x += random.Range(38f, 96)) // jars
            {
                float size = random.Range(.7f, 1.25f);
                wall.Stroke([(x, shelf + 4, 11 * size), (x, shelf + 18 * size, 19 * size), (x, shelf + 32 * size, 14 * size),
                    (x, shelf + 42 * size, 7 * size)],
                    new() { Ink = random.Range(.1f, 1.6f), Cover = 1, FlatStart = true, FlatEnd = true, Seed = x + shelf });
            }
            // The board follows the jars and covers their feet, which start at shelf + 4.
            wall.Stroke([(from, shelf, 7), (to, shelf + 2, 3)], new() { Ink = .2f, Cover = 1, Dry = .5f, Seed = shelf });
        }
        house.Front(-24).Fill(430, 780, 0, 104, Wall with { Ink = .2f, Contour = 1.2f, ContourWidth = 2 }); // the counter
        house.Front(-30).Stroke([(414, 106, 9), (794, 106, 9)], Post);
        foreach (var (x, end) in (ReadOnlySpan<(float, float)>)[(486, 50), (640, 8), (672, 30)])
            house.Front(-24).Stroke([(x, 96, 4), (x + 2, end, 1)], Line with { Seed = x });
    }

    /// <summary>
    /// Draws straight on the canvas and not on a plane of the house, so these points have to be
    /// moved by hand if the house moves.
    /// </summary>
    static void HangGourd(WorldCanvas canvas)
    {
        canvas.Stroke([(500, 556, 8), (610, 572, 8), (704, 564, 6)], Post with { Seed = 8 });
        canvas.Stroke([(680, 560, 2), (681, 494, 2)], Line);
        // One downward stroke, whose half widths 28, 15 and 42 make two bulbs with a waist between
        // them. The band painted afterwards at y = 430 has to stay at that waist.
        canvas.Stroke([(681, 486, 10), (680, 460, 28), (681, 430, 15), (680, 390, 42), (681, 346, 30)],
            new() { Ink = 1.1f, Cover = 1, Rim = .9f, Soft = .05f, Wobble = .06f });
        canvas.Stroke([(666, 430, 4), (696, 430, 4)], Line with { Ink = 2 });
    }

    /// <summary>A cottage of clay and straw. Peppers dry on its wall, and firewood is stacked beside the door.</summary>
    static WorldCanvas Cottage()
    {
        const float front = 820, side = 520, eaves = 310;
        var canvas = new WorldCanvas(1600, 820, 60, 60);
        var random = new RandomSource(19);
        var house = new PerspectiveBuilding(canvas, 270);
        var wall = house.Front();
        house.Front(-50).Stroke([(-60, -16, 14), (300, -18, 20), (front + 70, -14, 8)], Damp with { Ink = .8f });
        house.Walls(front, side, -20, eaves);
        wall.Stroke([(0, 14, 30), (400, 8, 36), (front, 14, 28)], Damp);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(640, 84), (588, 84), (614, 62), (562, 62), (642, 40), (310, 226), (262, 204)])
            wall.Fill(x - 24, x + 23, y - 9, y + 9, Stone with { Ink = 1.1f, Seed = x + y }); // where the clay has come off
        wall.Fill(370, 510, -20, 252, Wall with { Ink = 1.2f, Contour = 1.2f });
        for (float x = 398; x < 500; x += 27) wall.Stroke([(x, 244, 3), (x + 2, -10, 3)], Line with { Ink = 2, Seed = x });
        wall.Stroke([(354, 258, 11), (526, 262, 11)], Post);
        wall.Window(666, 194, 64, 50, 1);
        house.Side().Window(280, 190, 90, 42);
        foreach (float x in (ReadOnlySpan<float>)[front, 0]) wall.Stroke([(x, -24, 16), (x + 3, 150, 14), (x, eaves, 14)], Post with { Seed = x });
        for (int i = 0; i < 15; i++) // peppers on a string
        {
            // At turns a point 8 before the wall into a place on the canvas. The size it also
            // returns is dropped, so the peppers keep fixed sizes. Their heights fall from 262 to
            // 108.
            var (x, y, _) = house.At(324, -8, 262 - i * 11);
            // The remainder makes them alternate: an even one bends left from x to x - 8, an odd
            // one right from x + 12 to x + 22.
            canvas.Stroke([(x + i % 2 * 12, y, 5), (x - 6 + i % 2 * 26, y - 16, 6), (x - 8 + i % 2 * 30, y - 27, 1)],
                new() { Ink = 1.4f, Pigment = "red", Cover = 1, Seed = i });
        }
        house.Thatch(new(-100, front + 100, -100, side + 90, eaves - 16, Swing: -22), RoofEdge.Ridge(front, side, 170, 650), 19);
        // The rows hold 6, 5, 4, 3 and 2 logs, 20 in all.
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 6 - row; i++) // firewood
            {
                // A row is moved by 19, half the spacing of 38, so that its logs lie over the gaps
                // below. The 18 goes through At and comes back as size, the half width to use on
                // the canvas.
                var (x, y, size) = house.At(232 - i * 38 - row * 19, -50, -12 + row * 32, 18);
                canvas.Stroke([(x - 2, y, size), (x + 2, y, size)],
                    new() { Ink = random.Range(.12f, .5f), Cover = 1, Contour = 1.6f, ContourWidth = 2, Wobble = .2f, Seed = x });
                canvas.Stroke([(x - 7, y - 4, 2), (x, y + 3, 3), (x + 6, y - 3, 1)], Line with { Seed = x });
            }
        return canvas;
    }
}
