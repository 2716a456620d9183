namespace Vorlane;

/// Ink floods what is hit, within a rim of paper, and runs off again. What fills much of the picture only has the rim, so that it doesn't flicker.
public static class FigureFlash
{
    const int Frames = 8;
    const float Large = 16, RimOnly = .02f;
    const string Gone = "_Drained";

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

    /// Wet ink rises from the ground until he stands there, or falls again before he does.
    public static void Rise(this Figure figure, float seconds) => App.Current.Routines.Start(CoDrain(figure, seconds, 1, 0));

    /// Whoever falls is one black shape, and runs down into the ground. He is gone long before the time is over: by then his ink is in the air.
    public static void Drain(this Figure figure, float seconds) => App.Current.Routines.Start(CoDrain(figure, seconds, 0, 2.5f));

    static IEnumerator<Wait> CoDrain(Figure figure, float seconds, float from, float to)
    {
        const int spare = 2; // frames, until he is back in his pool
        float gone = from;
        for (float past = 0; past < seconds + spare * Clock.FrameLength; past += Time.Delta)
        {
            if (to == 0 && past > 0 && figure.Values.Get(Gone) != gone) yield break; // he drains by now
            figure.Fill = Color.Ink;
            figure.Values.Set(Gone, gone = float.Lerp(from, to, Math.Min(past / seconds, 1)));
            yield return Wait.Frame;
        }
        figure.Values.Set(Gone, 0);
        figure.Fill = Color.Clear;
        if (to == 0) figure.FlashWhite();
    }
}
