namespace Vorlane;

/// What is still seen of somebody after his last wound, while play goes on without him: he falls, and melts away.
public sealed class Remains : Component
{
    const string Fall = "die";
    const float MeltTime = 1.1f, FadeIn = .1f;

    public static void Leave(Figure body)
    {
        if (body.Alpha == 0) return; // nobody saw him
        var place = new SceneObject("Remains") { Layer = body.Object.Layer };
        var image = new Figure { File = body.File, Look = body.Look, SortingLayer = body.SortingLayer, Order = body.Order, Motion = Fall };
        place.Add(image);
        body.Object.Scene!.Add(place);
        image.StandLike(body, movesOn: true);
        image.Play(Fall, loops: false).MixTime = FadeIn;
        Drop(place);
        place.Add<Remains>();
    }

    /// To the ground, if the last blow met him in a leap.
    public static void Drop(SceneObject fallen)
    {
        const float highest = 40, firstSecond = 60; // units that he could fall, and falls in that time
        if (TerrainBlockManager.blockBelow(fallen.Position2D + Vector2.UnitY, highest, out var ground) is null) return;
        float height = fallen.Position2D.Y - ground.Y;
        if (height > 0) fallen.MoveTo(ground, MathF.Sqrt(height / firstSecond)).Ease(Ease.InQuad);
    }

    protected override void Wake() => StartRoutine(CoMelt(Get<Figure>()!));

    IEnumerator<Wait> CoMelt(Figure image)
    {
        yield return Wait.Seconds(Math.Max(0, image.LengthOf(Fall) - MeltTime / 2));
        yield return App.Current.Tweens.Number(image, 0, 1, MeltTime, melted => image.Values.Set("_Melt", melted)).Ease(Ease.Linear);
        Object.Destroy();
    }
}
