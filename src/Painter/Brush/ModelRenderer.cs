namespace Vorlane.Painter;

/// <summary>
/// Renders a 3D model and paints it with one large brush. <paramref name="form"/>: the model's signed distance function (see
/// <see cref="DistanceFunctions"/>). <paramref name="foot"/>: the pixel at which the model's origin lies.
/// <paramref name="scale"/>: pixels per unit of the model.
/// </summary>
sealed class ModelRenderer(Func<Vector3, float> form, Quaternion rotation, Vector2 foot, float scale, SurfaceMaterial surface = SurfaceMaterial.Cast)
{
    // The length of each ray, and the distance at which it has hit the surface.
    const float Far = 36, Touch = .004f;

    /// <summary>
    /// The unit vector towards the light, which is above, to the right and a little in front. X points right, Y up, and Z towards
    /// the viewer.
    /// </summary>
    public static readonly Vector3 Light = Vector3.Normalize(new(.6f, .7f, .35f));

    readonly Quaternion back = Quaternion.Conjugate(rotation);

    /// <summary>Renders the model and paints it on the canvas.</summary>
    public void Paint(InkCanvas canvas)
    {
        const int fine = ModelBrushwork.SamplesPerPixelSide;
        int width = canvas.Width * fine;
        var spots = new SurfaceSample?[width * canvas.Height * fine];
        Parallel.For(0, spots.Length, i => spots[i] = Sample(new Vector2(i % width + .5f, i / width + .5f) / fine));
        new ModelBrushwork(spots, width).Paint(canvas, surface);
    }

    /// <summary>
    /// Paints a line on the model's surface. <paramref name="points"/>: X, Y and Z in the model's own units, and half the line's
    /// width there, in pixels. X, Y and Z needn't be exact: points near the surface are moved onto it.
    /// </summary>
    public void Line(InkCanvas canvas, ReadOnlySpan<(float X, float Y, float Z, float Half)> points, Brush brush)
    {
        var line = new Vector3[points.Length];
        for (int i = 0; i < line.Length; i++)
        {
            var position = Vector3.Transform(new(points[i].X, points[i].Y, points[i].Z), rotation);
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

        float Slope(Vector3 direction) => DistanceTo(position + near * direction) - DistanceTo(position - near * direction);
    }

    /// <summary>Moves a point onto the surface of the model.</summary>
    Vector3 OnSurface(Vector3 position)
    {
        for (int i = 0; i < 3; i++) position -= NormalAt(position) * DistanceTo(position);
        return position;
    }

    /// <summary>Marches along a ray until it hits the model. Returns the point of contact, or null.</summary>
    Vector3? March(Vector3 position, Vector3 direction, float step)
    {
        for (float distance = 0; distance < Far; distance += step)
        {
            float away = DistanceTo(position + direction * distance);
            if (away < Touch) return position + direction * distance;
            distance += .8f * away;
        }
        return null;
    }

    /// <summary>Returns what is visible at this point of the image, or null for the background.</summary>
    SurfaceSample? Sample(Vector2 pixel)
    {
        var eye = new Vector3((pixel.X - foot.X) / scale, (foot.Y - pixel.Y) / scale, Far / 2);
        if (March(eye, -Vector3.UnitZ, Touch) is not { } position) return null;
        var normal = NormalAt(position);
        float open = March(position + normal * .1f, Light, .05f) is null ? 0 : -.6f;
        for (float away = .25f; away <= 1; away += .25f) open += DistanceTo(position + normal * away) / away / 4;
        return new(position.Z, Math.Min(open, 1), normal);
    }
}
