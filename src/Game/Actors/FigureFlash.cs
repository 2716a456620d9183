namespace Vorlane;

/// What is hit is white for three frames.
public static class FigureFlash
{
    const float FlashTime = 3f / Clock.FramesPerSecond;

    /// Runs on the figure itself: it ends also when this was the last hit.
    public static void FlashWhite(this Figure figure) => figure.StartRoutine(CoFlash(figure));

    static IEnumerator<Wait> CoFlash(Figure figure)
    {
        figure.Fill = Color.White;
        yield return Wait.Seconds(FlashTime);
        figure.Fill = Color.Clear;
    }
}
