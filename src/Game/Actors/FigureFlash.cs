namespace Vorlane;

/// Ink floods what is hit, within a rim of paper, and runs off again. What fills much of the picture only has the rim, so that it doesn't flicker.
public static class FigureFlash
{
    const int Frames = 8;
    const float Large = 16, RimOnly = .02f;

    /// Runs on nobody, so that it also ends when this was the last hit: what comes out of a pool would still be black.
    public static void FlashWhite(this Figure figure) => App.Current.Routines.Start(CoFlash(figure, figure.IsLarge() ? RimOnly : 1));

    public static bool IsLarge(this Figure figure) => figure.Bounds.Height >= Large;

    /// What has writing on it keeps it.
    public static void FlashRim(this Figure figure) => App.Current.Routines.Start(CoFlash(figure, RimOnly));

    static IEnumerator<Wait> CoFlash(Figure figure, float most)
    {
        for (int left = Frames; left > 0; left--)
        {
            figure.Fill = Color.Ink.WithAlpha(most * left / Frames);
            yield return Wait.Frame;
        }
        figure.Fill = Color.Clear;
    }

    /// He is painted from his feet up.
    public static void Rise(this Figure figure, float seconds) => App.Current.Routines.Start(CoRise(figure, seconds));

    static IEnumerator<Wait> CoRise(Figure figure, float seconds)
    {
        const string height = "_PaintedTo";
        const float pace = 13, all = 9999; // units a second
        for (float past = 0; past < seconds && !figure.Hidden; past += Time.Delta) // he may fall before he stands
        {
            figure.Values.Set(height, figure.Object.Place.Y + pace * past);
            yield return Wait.Frame;
        }
        figure.Values.Set(height, all);
    }

    /// For so many seconds, and until he is back in his pool.
    public static void Vanish(this Figure figure, float seconds) => App.Current.Routines.Start(CoVanish(figure, seconds));

    static IEnumerator<Wait> CoVanish(Figure figure, float seconds)
    {
        figure.Hidden = true;
        yield return Wait.Seconds(seconds + 2 * Clock.FrameLength);
        figure.Hidden = false;
    }
}
