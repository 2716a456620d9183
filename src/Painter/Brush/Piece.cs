namespace Vorlane.Painter;

/// One piece of what was hewn out of a mountain, and where it is: in units of the world, x to the right, y up, z towards us.
/// turned: away from the right side of the picture, towards us where it is below 0. leans: to the right, in degrees.
/// size: how many times as large it is made. reach: nothing of it is further from its origin, before that.
sealed class Piece(Func<Vector3, float> form, Vector3 at, float turned, float leans = 0, float size = 1, float reach = 7)
{
    readonly Quaternion back = Quaternion.Conjugate(
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -leans * MathF.PI / 180) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turned));

    public float Outside(Vector3 p)
    {
        float far = Vector3.Distance(p, at) - size * reach;
        return far > 1 ? far : size * form(Vector3.Transform((p - at) / size, back));
    }
}
