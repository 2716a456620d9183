namespace Vorlane;

/// <summary>Short effects on whole figures: the flash of a hit, appearing, and vanishing.</summary>
public static class FigureEffects
{
    const int Frames = 8;
    const float RimOnly = .02f;
    const string Molten = "_Melt", Water = "_Water";

    /// <summary>
    /// Flashes a hit figure: fills it with dark ink, which fades within 8 frames. Despite the name nothing turns white. Large
    /// figures only show a rim, so that they don't flicker.
    /// </summary>
    public static void FlashWhite(this Figure figure) => App.Current.Routines.Start(CoFlash(figure, figure.IsLarge ? RimOnly : 1));

    /// <summary>Flashes only the rim of a hit figure, for figures whose surface must stay readable.</summary>
    public static void FlashRim(this Figure figure) => App.Current.Routines.Start(CoFlash(figure, RimOnly));

    // Not a routine of the figure: it has to finish even if this hit was the last, or the figure would still be black when it is reused.
    static IEnumerator<Wait> CoFlash(Figure figure, float max)
    {
        for (int left = Frames; left > 0; left--)
        {
            figure.Fill = Color.Ink.WithAlpha(max * left / Frames);
            yield return Wait.Frame;
        }
        figure.Fill = Color.Clear;
    }

    /// <summary>Returns how visible the figure is, from 0 to 1. Below 1 while it fades, forms, melts or dissolves.</summary>
    public static float GetVisibility(this Figure figure) => figure.IsHidden ? 0
        : figure.Alpha * (1 - Math.Min(Math.Max(figure.Values.Get(Water), Math.Max(figure.Values.Get(Molten), figure.Values.Get("_Dissolve"))), 1));

    /// <summary>Makes the figure appear gradually within these seconds, as if it were being painted.</summary>
    public static void Form(this Figure figure, float seconds) => App.Current.Routines.Start(CoForm(figure, seconds));

    static IEnumerator<Wait> CoForm(Figure figure, float seconds)
    {
        for (float past = 0; past < seconds && !figure.IsHidden; past += Time.Delta) // the figure may be defeated before it has formed
        {
            figure.Values.Set(Water, 1 - past / seconds);
            figure.Values.Set("_Body", figure.Area); // the figure may move
            figure.Values.Set("_Mask", figure.MaskArea);
            yield return Wait.Frame;
        }
        figure.Values.Set("_Body", Vector4.Zero);
        figure.Values.Set("_Mask", Vector4.Zero);
        figure.Values.Set(Water, 0);
    }

    /// <summary>Hides a defeated figure for slightly longer than these seconds, so that it doesn't reappear before its object is removed.</summary>
    public static void HideFor(this Figure figure, float seconds) => App.Current.Routines.Start(CoVanish(figure, seconds));

    static IEnumerator<Wait> CoVanish(Figure figure, float seconds)
    {
        figure.IsHidden = true;
        yield return Wait.Seconds(seconds + 2 * Clock.FrameLength);
        figure.IsHidden = false;
    }
}
