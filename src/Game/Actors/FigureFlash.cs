namespace Vorlane;

/// Ink floods what is hit, within a rim of paper, and runs off again. What is large only has the rim, so that it doesn't flicker.
public static class FigureFlash
{
    const int Frames = 8;
    const float RimOnly = .02f;
    const string Molten = "_Melt", Water = "_Water";

    /// Runs on nobody, so that it also ends when this was the last hit: what comes out of a pool would still be black.
    public static void FlashWhite(this Figure figure) => App.Current.Routines.Start(CoFlash(figure, figure.IsLarge ? RimOnly : 1));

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

    /// From 0 to 1: how much of him is there, and neither still water nor gone again.
    public static float Presence(this Figure figure) => figure.Hidden ? 0
        : figure.Alpha * (1 - Math.Min(Math.Max(figure.Values.Get(Water), Math.Max(figure.Values.Get(Molten), figure.Values.Get("_Dissolve"))), 1));

    /// He appears where he stands, as if he were painted there.
    public static void Form(this Figure figure, float seconds) => App.Current.Routines.Start(CoForm(figure, seconds));

    static IEnumerator<Wait> CoForm(Figure figure, float seconds)
    {
        for (float past = 0; past < seconds && !figure.Hidden; past += Time.Delta) // he may fall before he is there
        {
            figure.Values.Set(Water, 1 - past / seconds);
            figure.Values.Set("_Body", figure.Area); // he may move
            figure.Values.Set("_Mask", figure.MaskArea);
            yield return Wait.Frame;
        }
        figure.Values.Set("_Body", Vector4.Zero);
        figure.Values.Set("_Mask", Vector4.Zero);
        figure.Values.Set(Water, 0);
    }

    /// Hides him for these seconds and two frames more: by then he is back in his pool.
    public static void Vanish(this Figure figure, float seconds) => App.Current.Routines.Start(CoVanish(figure, seconds));

    static IEnumerator<Wait> CoVanish(Figure figure, float seconds)
    {
        figure.Hidden = true;
        yield return Wait.Seconds(seconds + 2 * Clock.FrameLength);
        figure.Hidden = false;
    }
}
