namespace Vorlane;

/// Ink floods what is hit, within a rim of paper, and runs off again. What is large only has the rim, so that it doesn't flicker.
public static class FigureFlash
{
    const int Frames = 8;
    const float RimOnly = .02f;
    const string Molten = "_Melt", Sunk = "_Sunk";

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

    /// From 0 to 1: how much of him is there, and neither still in his ink nor gone again.
    public static float Presence(this Figure figure) => figure.Hidden ? 0
        : figure.Alpha * (1 - Math.Min(Math.Max(figure.Values.Get(Sunk), Math.Max(figure.Values.Get(Molten), figure.Values.Get("_Dissolve"))), 1));

    /// He comes out of a pool of ink, head first. Whoever has no ground below him is drawn together out of drops.
    public static void Rise(this Figure figure, float seconds, bool isInAir) => App.Current.Routines.Start(CoRise(figure, seconds, isInAir));

    static IEnumerator<Wait> CoRise(Figure figure, float seconds, bool isInAir)
    {
        const string surface = "_Surface";
        string missing = isInAir ? Molten : Sunk;
        float height = figure.Bounds.Height;
        for (float past = 0; past < seconds && !figure.Hidden; past += Time.Delta) // he may fall before he stands
        {
            float left = 1 - past / seconds;
            figure.Values.Set(surface, figure.Object.Place.Y); // he may move
            figure.Values.Set(missing, isInAir ? left : height * left * left * left);
            yield return Wait.Frame;
        }
        figure.Values.Set(surface, 0);
        figure.Values.Set(missing, 0);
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
