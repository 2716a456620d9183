namespace Vorlane;

/// <summary>Makes objects flash and shake when they survive a hit.</summary>
public static class HitFeedback
{
    const float FlashTime = 3f / Clock.FramesPerSecond, JoltTime = .2f;

    static readonly Vector2 jolt = new(.16f, .07f);

    /// <summary>Shakes the object briefly, without a flash. Used alone for hits that do no damage.</summary>
    public static void Jolt(this SceneObject target) => target.Shake(jolt, JoltTime);

    /// <summary>Shows a hit, without any damage: shakes the actor's object and flashes it.</summary>
    public static void ShowHit(this BaseActor target)
    {
        target.Object.Jolt();
        foreach (var part in target.Object.Components)
            if (part is Figure figure) figure.FlashWhite();
            else if (part is Drawable drawn and not Glow) drawn.Flash();
    }

    /// <summary>Turns the drawable white for 3 frames.</summary>
    public static void Flash(this Drawable drawable) => App.Current.Routines.Start(CoFlash(drawable));

    /// <summary>
    /// Shows a hit, without any damage: shakes the actor's object, flashes it, and covers it with cracks, which stay. healthLeft:
    /// the remaining share of its health, from 0 to 1. The lower it is, the more cracks.
    /// </summary>
    public static void ShowHit(this BaseActor target, float healthLeft)
    {
        target.ShowHit();
        foreach (var part in target.Object.Components)
            if (part is Drawable drawn and not Glow) drawn.Values.Set("_Crack", 1 - healthLeft);
    }

    // Not a routine of the drawable, so that the flash also ends if this hit was the last.
    static IEnumerator<Wait> CoFlash(Drawable drawn)
    {
        drawn.Values.Set("_FillPhase", 1);
        yield return Wait.Seconds(FlashTime);
        drawn.Values.Set("_FillPhase", 0);
    }
}
