namespace Vorlane;

/// Ink floods what is hit, within a rim of paper, and runs off again. What fills much of the picture only has the rim, so that it doesn't flicker.
public static class FigureFlash
{
    const int Frames = 8;
    const float Large = 16, RimOnly = .02f;

    /// Runs on nobody, so that it also ends when this was the last hit: what comes out of a pool would still be black.
    public static void FlashWhite(this Figure figure) => App.Current.Routines.Start(CoFlash(figure));

    static IEnumerator<Wait> CoFlash(Figure figure)
    {
        float most = figure.Bounds.Height < Large ? 1 : RimOnly;
        for (int left = Frames; left > 0; left--)
        {
            figure.Fill = Color.Ink.WithAlpha(most * left / Frames);
            yield return Wait.Frame;
        }
        figure.Fill = Color.Clear;
    }
}
