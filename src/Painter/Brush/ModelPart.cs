namespace Vorlane.Painter;

/// <summary>
/// One part of a model that is hewn out of a mountain. <paramref name="form"/> is its signed distance function (see
/// <see cref="DistanceFunctions"/>), <paramref name="point"/> its position in world units: x to the right, y up, z towards the
/// viewer. <paramref name="turned"/> rotates it about the vertical axis, in radians: at 0 it faces right, below 0 it turns
/// towards the viewer. <paramref name="leans"/> tilts it to the right, in degrees. <paramref name="reach"/> is the radius of a
/// sphere that encloses the form before <paramref name="size"/> scales it.
/// </summary>
sealed class ModelPart(Func<Vector3, float> form, Vector3 point, float turned, float leans = 0, float size = 1, float reach = 7)
{
    readonly Quaternion back = Quaternion.Conjugate(
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -leans * MathF.PI / 180) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turned));

    /// <summary>
    /// Returns the distance from <paramref name="p"/> to this part of the model, negative inside. Far away it is an estimate,
    /// which is never too large.
    /// </summary>
    public float DistanceTo(Vector3 p)
    {
        float far = Vector3.Distance(p, point) - size * reach;
        return far > 1 ? far : size * form(Vector3.Transform((p - point) / size, back));
    }
}
