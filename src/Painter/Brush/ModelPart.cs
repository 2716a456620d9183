namespace Vorlane.Painter;

/// <summary>
/// One part of a 3D model of stone. <paramref name="form"/>: its signed distance function (see <see cref="DistanceFunctions"/>).
/// <paramref name="point"/>: its position in the model. <paramref name="yaw"/>: rotation about the vertical axis, in radians.
/// <paramref name="leanDegrees"/>: tilt to the right, in degrees. <paramref name="size"/>: scales the part. <paramref name="reach"/>:
/// greatest distance of the unscaled form from its origin.
/// </summary>
sealed class ModelPart(Func<Vector3, float> form, Vector3 point, float yaw, float leanDegrees = 0, float size = 1, float reach = 7)
{
    readonly Quaternion back = Quaternion.Conjugate(
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -leanDegrees * MathF.PI / 180) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw));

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
