namespace Vorlane;

/// What is still seen of somebody after his last wound, while play goes on without him: he falls, and melts away.
public sealed class Remains : Component
{
    const string Fall = "die";
    const float MeltTime = 1.1f, FadeIn = .1f;

    /// What somebody falls in his first second.
    const float Gravity = 60;

    /// height: above the ground, if the blow met him in a leap.
    public static void Leave(Figure body, float height = 0)
    {
        if (body.Alpha == 0) return; // nobody saw him
        var place = new SceneObject("Remains") { Layer = body.Object.Layer };
        var image = new Figure { File = body.File, Look = body.Look, SortingLayer = body.SortingLayer, Order = body.Order, Motion = Fall };
        place.Add(image);
        body.Object.Scene!.Add(place);
        image.StandLike(body, movesOn: true);
        image.Play(Fall, loops: false).MixTime = FadeIn;
        Drop(place, height);
        place.Add<Remains>();
    }

    /// To the ground.
    public static void Drop(SceneObject fallen, float height)
    {
        if (height > 0) fallen.MoveTo(fallen.Place - new Vector2(0, height), MathF.Sqrt(height / Gravity)).Ease(Ease.InQuad);
    }

    protected override void Wake() => StartRoutine(CoMelt(Get<Figure>()!));

    IEnumerator<Wait> CoMelt(Figure image)
    {
        yield return Wait.Seconds(Math.Max(0, image.LengthOf(Fall) - MeltTime / 2));
        yield return App.Current.Tweens.Number(image, 0, 1, MeltTime, melted => image.Values.Set("_Melt", melted)).Ease(Ease.Linear);
        Object.Destroy();
    }
}
