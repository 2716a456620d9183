namespace Vorlane.Painter;

/// <summary>
/// Renders a model that is written as a signed distance function (see <see cref="DistanceFunctions"/>): finds what is visible and how much light it
/// gets, and paints that with <see cref="ModelBrushwork"/>. The model faces along x, its right hand is at z; <paramref name="turn"/> rotates
/// it, and the viewer looks at it from positive z. <paramref name="foot"/> is the pixel of its origin, <paramref name="scale"/> the
/// pixels per unit.
/// </summary>
sealed class ModelRenderer(Func<Vector3, float> form, Quaternion turn, Vector2 foot, float scale, SurfaceMaterial surface = SurfaceMaterial.Cast)
{
    // The length of each ray, and the distance at which it has hit the surface.
    const float Far = 36, Touch = .004f;

    /// <summary>The direction towards the light: from above, from the right, and a little from the viewer.</summary>
    public static readonly Vector3 Light = Vector3.Normalize(new(.6f, .7f, .35f));

    readonly Quaternion back = Quaternion.Conjugate(turn);

    /// <summary>Renders the model and paints it.</summary>
    public void Paint(InkCanvas canvas)
    {
        const int fine = ModelBrushwork.SamplesPerPixel;
        int width = canvas.Width * fine;
        var spots = new SurfaceSample?[width * canvas.Height * fine];
        Parallel.For(0, spots.Length, i => spots[i] = Sample(new Vector2(i % width + .5f, i / width + .5f) / fine));
        new ModelBrushwork(spots, width).Paint(canvas, surface);
    }

    /// <summary>
    /// Paints a line over the model, through points in the model's own coordinates. Those that lie within one unit of its surface are
    /// moved onto it. Half is half the line's width, in pixels.
    /// </summary>
    public void Line(InkCanvas canvas, ReadOnlySpan<(float X, float Y, float Z, float Half)> points, Brush brush)
    {
        var line = new Vector3[points.Length];
        for (int i = 0; i < line.Length; i++)
        {
            var position = Vector3.Transform(new(points[i].X, points[i].Y, points[i].Z), turn);
            if (DistanceTo(position) < 1) position = OnSurface(position);
            line[i] = new(foot.X + position.X * scale, foot.Y - position.Y * scale, points[i].Half);
        }
        canvas.Stroke(line, brush);
    }

    /// <summary>Returns how far outside the rotated model a point lies, negative inside.</summary>
    float DistanceTo(Vector3 position) => form(Vector3.Transform(position, back));

    /// <summary>Returns the surface normal.</summary>
    Vector3 NormalAt(Vector3 position)
    {
        const float near = .02f;
        return Vector3.Normalize(new(Slope(Vector3.UnitX), Slope(Vector3.UnitY), Slope(Vector3.UnitZ)));

        float Slope(Vector3 way) => DistanceTo(position + near * way) - DistanceTo(position - near * way);
    }

    /// <summary>Moves a point onto the surface of the model.</summary>
    Vector3 OnSurface(Vector3 position)
    {
        for (int i = 0; i < 3; i++) position -= NormalAt(position) * DistanceTo(position);
        return position;
    }

    /// <summary>Marches along a ray until it hits the model. Returns the point of contact, or null.</summary>
    Vector3? March(Vector3 position, Vector3 way, float step)
    {
        for (float gone = 0; gone < Far; gone += step)
        {
            float away = DistanceTo(position + way * gone);
            if (away < Touch) return position + way * gone;
            gone += .8f * away;
        }
        return null;
    }

    /// <summary>Returns what is visible at this point of the image, or null for the background.</summary>
    SurfaceSample? Sample(Vector2 at)
    {
        var eye = new Vector3((at.X - foot.X) / scale, (foot.Y - at.Y) / scale, Far / 2);
        if (March(eye, -Vector3.UnitZ, Touch) is not { } position) return null;
        var looks = NormalAt(position);
        float open = March(position + looks * .1f, Light, .05f) is null ? 0 : -.6f;
        for (float away = .25f; away <= 1; away += .25f) open += DistanceTo(position + looks * away) / away / 4;
        return new(position.Z, Math.Min(open, 1), looks);
    }
}
