namespace Vorlane;

/// What is hit is bare paper with lines of ink for three frames. What fills much of the picture stays black within a rim of paper, so that
/// it doesn't flicker.
public static class FigureFlash
{
    const float FlashTime = 3f / Clock.FramesPerSecond, Large = 16;

    /// Runs on nobody, so that it also ends when this was the last hit: what comes out of a pool would still be pale.
    public static void FlashWhite(this Figure figure) => App.Current.Routines.Start(CoFlash(figure));

    static IEnumerator<Wait> CoFlash(Figure figure)
    {
        figure.Fill = figure.Bounds.Height < Large ? Color.Paper : Color.Paper.WithAlpha(.5f);
        yield return Wait.Seconds(FlashTime);
        figure.Fill = Color.Clear;
    }
}
