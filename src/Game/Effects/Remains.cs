namespace Vorlane;

/// <summary>
/// A copy of a defeated character's figure, only for show. It plays his death and melts away, while the character himself is
/// already removed.
/// </summary>
public sealed class Remains : Component
{
    const string Fall = "die";
    const float MeltTime = 1.1f, FadeIn = .1f;

    /// <summary>Leaves a copy of this figure in the scene, which plays its death and melts away. Does nothing if the figure is invisible.</summary>
    public static void Leave(Figure body)
    {
        if (body.Alpha == 0) return;
        var remains = new SceneObject("Remains") { Layer = body.Object.Layer };
        var image = new Figure { File = body.File, Look = body.Look, SortingLayer = body.SortingLayer, Order = body.Order, Motion = Fall };
        remains.Add(image);
        body.Object.Scene!.Add(remains);
        image.CopyFrom(body, keepsMoving: true);
        image.Play(Fall, loops: false).MixTime = FadeIn;
        DropToGround(remains);
        remains.Add<Remains>();
    }

    /// <summary>Lets an object fall to the ground below it. Does nothing if there is no ground within 40 world units.</summary>
    public static void DropToGround(SceneObject body)
    {
        const float highest = 40, firstSecond = 60; // in units: the longest fall, and how far he falls in the first second
        if (TerrainBlockManager.blockBelow(body.Position2D + Vector2.UnitY, highest, out var ground) is null) return;
        float height = body.Position2D.Y - ground.Y;
        if (height > 0) body.MoveTo(ground, MathF.Sqrt(height / firstSecond)).Ease(Ease.InQuad);
    }

    /// <summary>Starts the routine that melts the copy and removes it.</summary>
    protected override void Wake() => StartRoutine(CoMelt(Get<Figure>()!));

    IEnumerator<Wait> CoMelt(Figure image)
    {
        yield return Wait.Seconds(Math.Max(0, image.LengthOf(Fall) - MeltTime / 2));
        yield return App.Current.Tweens.Number(image, 0, 1, MeltTime, melted => image.Values.Set("_Melt", melted)).Ease(Ease.Linear);
        Object.Destroy();
    }
}
