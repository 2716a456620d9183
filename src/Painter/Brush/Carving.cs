namespace Vorlane.Painter;

/// Whatever is modelled in clay: finds what is seen of it and how much light that gets, and leaves it to the brush.
/// A form looks along x, its right hand is at z. Once it is turned we see it from there.
/// foot: where its origin lies on the sheet. scale: pixels for one unit of it.
sealed class Carving(Func<Vector3, float> form, Quaternion turn, Vector2 foot, float scale, Surface surface = Surface.Cast)
{
    const float Far = 36, Touch = .004f;

    public static readonly Vector3 Light = Vector3.Normalize(new(.6f, .7f, .35f)); // from above and from the right

    readonly Quaternion back = Quaternion.Conjugate(turn);

    public void Paint(InkCanvas canvas)
    {
        const int fine = Brushwork.Fine;
        int width = canvas.Width * fine;
        var spots = new Spot?[width * canvas.Height * fine];
        Parallel.For(0, spots.Length, i => spots[i] = Look(new Vector2(i % width + .5f, i / width + .5f) / fine));
        new Brushwork(spots, width).Paint(canvas, surface);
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
        float open = Meet(place + looks * .1f, Light, .05f) is null ? 0 : -.6f;
        for (float away = .25f; away <= 1; away += .25f) open += Outside(place + looks * away) / away / 4;
        return new(place.Z, Math.Min(open, 1), looks);
    }
}
