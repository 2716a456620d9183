namespace Vorlane;

/// What one sees of a blow that a thing survives: it flashes for a moment and jolts. What has no other way to show it keeps cracks.
public static class HitAnswer
{
    const float FlashTime = 3f / Clock.FramesPerSecond, JoltTime = .2f;

    static readonly Vector2 jolt = new(.16f, .07f);

    /// All that nothing can break does.
    public static void Jolt(this SceneObject struck) => struck.Shake(jolt, JoltTime);

    public static void AnswerHit(this BaseActor struck)
    {
        struck.Object.Jolt();
        foreach (var part in struck.Object.Components)
            if (part is Figure figure) figure.FlashWhite();
            else if (part is Drawable drawn and not Glow) drawn.Flash();
    }

    /// As figures do, it runs on nobody.
    public static void Flash(this Drawable drawn) => App.Current.Routines.Start(CoFlash(drawn));

    /// left: how much it can still bear, from 0 to 1.
    public static void AnswerHit(this BaseActor struck, float left)
    {
        struck.AnswerHit();
        foreach (var part in struck.Object.Components)
            if (part is Drawable drawn and not Glow) drawn.Values.Set("_Crack", 1 - left);
    }

    static IEnumerator<Wait> CoFlash(Drawable drawn)
    {
        drawn.Values.Set("_FillPhase", 1);
        yield return Wait.Seconds(FlashTime);
        drawn.Values.Set("_FillPhase", 0);
    }
}
