namespace Vorlane.Painter;

/// Draws what was modelled in clay as if it were hewn of stone. The chisel left flat faces; each gets one of three washes, and cuts with the side
/// of a dry brush. Light comes from above and from the right.
/// A form looks along x, its left hand is at z. turned: away from the right side of the picture, towards us where it is below 0. nods: backwards.
/// foot: where its origin lies on the sheet. scale: pixels for one unit of it. chisel: how broad it was each way.
sealed class Carving(Func<Vector3, float> form, float turned, float nods, Vector2 foot, float scale, Vector3 chisel)
{
    const float Far = 36, Touch = .004f;
    const int Fine = 2; // so many looks to each side of a pixel

    static readonly Vector3 Light = Vector3.Normalize(new(.6f, .7f, .35f));

    readonly Quaternion turn = Quaternion.CreateFromYawPitchRoll(turned, 0, nods);
    readonly Quaternion back = Quaternion.Conjugate(Quaternion.CreateFromYawPitchRoll(turned, 0, nods));
    readonly Dictionary<(int, int, int), Face?> faces = [];

    /// Where the chisel was set, and where the flat that it left looks.
    readonly record struct Face(Vector3 Place, Vector3 Looks);

    /// What is seen at one place of the sheet: how near it is, the face that it lies on, how far the next one is, and how much light gets there.
    readonly record struct Spot(float Near, Vector3 Looks, Vector3 Beside, float Inside, float Own, float Open);

    public void Paint(InkCanvas canvas)
    {
        int width = canvas.Width * Fine;
        var spots = new Spot?[width * canvas.Height * Fine];
        for (int i = 0; i < spots.Length; i++)
        {
            spots[i] = Look(new Vector2(i % width + .5f, i / width + .5f) / Fine);
            if (spots[i] is not { } spot) continue;
            int x = i % width / Fine, y = i / width / Fine;
            canvas.Lay(y * canvas.Width + x, Wash(spot, new(x, y)), 1f / (Fine * Fine));
        }
        for (int i = width + 1; i < spots.Length - width - 1; i++)
            if (spots[i] is { } spot && Ends(spots, i, width)) Outline(canvas, spot, new Vector2(i % width, i / width) / Fine);
    }

    /// A line on the surface, or in the air if it is far from it. The last numbers are half its width, in pixels.
    public void Line(InkCanvas canvas, ReadOnlySpan<(float X, float Y, float Z, float Half)> points, Brush brush)
    {
        var line = new Vector3[points.Length];
        for (int i = 0; i < line.Length; i++)
        {
            var place = Vector3.Transform(new(points[i].X, points[i].Y, points[i].Z), turn);
            if (Outside(place) < 1) place = OnSurface(place);
            line[i] = new(foot.X + place.X * scale, foot.Y - place.Y * scale, points[i].Half);
        }
        canvas.Stroke(line, brush);
    }

    float Outside(Vector3 place) => form(Vector3.Transform(place, back));

    Vector3 LooksAt(Vector3 place)
    {
        const float near = .02f;
        return Vector3.Normalize(new(Slope(Vector3.UnitX), Slope(Vector3.UnitY), Slope(Vector3.UnitZ)));

        float Slope(Vector3 way) => Outside(place + near * way) - Outside(place - near * way);
    }

    Vector3 OnSurface(Vector3 place)
    {
        for (int i = 0; i < 3; i++) place -= LooksAt(place) * Outside(place);
        return place;
    }

    /// Goes as far as something can't be nearer, again and again. Null if nothing is met.
    Vector3? Meet(Vector3 place, Vector3 way, float step)
    {
        for (float gone = 0; gone < Far; gone += step)
        {
            float away = Outside(place + way * gone);
            if (away < Touch) return place + way * gone;
            gone += .8f * away;
        }
        return null;
    }

    Spot? Look(Vector2 at)
    {
        var eye = new Vector3((at.X - foot.X) / scale, (foot.Y - at.Y) / scale, Far / 2);
        if (Meet(eye, -Vector3.UnitZ, Touch) is not { } place) return null;
        var looks = LooksAt(place);
        var (face, beside, inside) = FaceAt(place, looks);
        float open = Meet(place + looks * .1f, Light, .05f) is null ? 0 : -.6f;
        for (float away = .25f; away <= 1; away += .25f) open += Outside(place + looks * away) / away / 4;
        float flat = .85f * Noise.SmoothStep(.55f, .85f, Vector3.Dot(face.Looks, looks)); // what is finer than the chisel was ground
        looks = Vector3.Normalize(Vector3.Lerp(looks, face.Looks, flat));
        return new(place.Z, looks, beside.Looks, inside, face.Place.X * 7.3f + face.Place.Y * 3.1f, open);
    }

    (Face, Face Beside, float Inside) FaceAt(Vector3 place, Vector3 looks)
    {
        var cell = place / chisel;
        var (x, y, z) = ((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y), (int)MathF.Floor(cell.Z));
        var (first, second, near, next) = (default(Face), default(Face), 1e9f, 1e9f);
        for (int i = 0; i < 27; i++)
        {
            if (Hewn(x + i % 3 - 1, y + i / 3 % 3 - 1, z + i / 9 - 1) is not { } face) continue;
            float away = Vector3.Distance(face.Place / chisel, cell) + .6f * (1 - Vector3.Dot(face.Looks, looks));
            if (away < near) (next, second, near, first) = (near, first, away, face);
            else if (away < next) (next, second) = (away, face);
        }
        return (first, second, (next - near) / 2);
    }

    /// One of those that the surface is cut into, if it passes there.
    Face? Hewn(int x, int y, int z)
    {
        if (faces.TryGetValue((x, y, z), out var known)) return known;
        var dice = new Dice((uint)(x * 73856093 ^ y * 19349663 ^ z * 83492791) | 1);
        var place = new Vector3(x + dice.Range(0f, 1), y + dice.Range(0f, 1), z + dice.Range(0f, 1)) * chisel;
        if (Math.Abs(Outside(place)) > .7f * chisel.X) return faces[(x, y, z)] = null;
        place = OnSurface(place);
        return faces[(x, y, z)] = new(place, LooksAt(place));
    }

    /// Ink is full where a face turns away from a brighter one, and runs dry from there: a few cuts lie on what is lit, many on what is dark.
    float Wash(Spot spot, Vector2 at)
    {
        float lit = Vector3.Dot(spot.Looks, Light) - .35f * (1 - Math.Min(spot.Open, 1)), beside = Vector3.Dot(spot.Beside, Light);
        float grey = Noise.SmoothStep(.62f, .58f, lit), dark = Noise.SmoothStep(.26f, .22f, lit);
        float ridge = Noise.SmoothStep(-.1f, .3f, beside - lit) * MathF.Exp(-3 * spot.Inside);
        float pool = Noise.At(at.X * .008f + spot.Own * 3, at.Y * .008f) - .5f;
        float aside = chisel.X / chisel.Y * (.9f * spot.Looks.X + .4f * (spot.Own % 1 - .5f)); // the brush follows the chisel
        float hairs = Combed(at + new Vector2(spot.Own * 40), Vector2.Normalize(new(aside, 1)));
        float cuts = Noise.SmoothStep(-.04f, .04f, .1f * grey + .65f * dark - .15f + .3f * pool + .6f * ridge - hairs);
        return (.13f + .23f * grey + .33f * dark + cuts * (.2f + .2f * grey + .5f * dark)) * (.8f + .5f * hairs);
    }

    /// Hairs of a brush that is drawn that way, from 0 to 1.
    static float Combed(Vector2 at, Vector2 way)
    {
        const float broad = 40;
        float across = (at.X * way.Y - at.Y * way.X) / broad, along = Vector2.Dot(at, way) / broad;
        return .45f * Noise.At(across * 1.9f, along * .22f) + .3f * Noise.At(across * 6 + 9, along * .45f)
            + .25f * Noise.At(across * 15, along * .9f + 5);
    }

    /// Beside it is nothing, or something that lies far behind it.
    static bool Ends(Spot?[] spots, int i, int width)
    {
        foreach (int way in (ReadOnlySpan<int>)[-1, 1, -width, width])
        {
            float steep = spots[i - way] is { } before ? Math.Abs(before.Near - spots[i]!.Value.Near) : 0;
            if (spots[i + way] is not { } next || spots[i]!.Value.Near - next.Near > Math.Max(.3f, 4 * steep)) return true;
        }
        return false;
    }

    /// Pressed harder here and there, and away from the light.
    static void Outline(InkCanvas canvas, Spot spot, Vector2 at)
    {
        float press = .25f + .75f * Noise.At(at.X * .012f, at.Y * .012f + 7), lit = Math.Max(0, Vector3.Dot(spot.Looks, Light));
        float half = 4.5f * press * press * (1 - .6f * lit);
        if (half > .5f) canvas.Dot(at, half, 1.6f);
    }
}
