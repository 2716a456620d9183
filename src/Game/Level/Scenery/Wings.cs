namespace Vorlane;

/// Things close to the eye, along the lower border: each place has two, and no view more than one. While she walks she passes them, faster
/// than the ground. In a fight one stands in the left corner, like the wing of a stage. They change places below the border.
/// They are paler than the ground, or nobody would see them before it.
sealed class Wings(Mood mood)
{
    const float Depth = 1.4f, Apart = 80, Height = 5.5f, Sway = 4, Closer = 1.25f, Pale = .4f, ViewWidth = Backdrop.ViewHeight * 16 / 9;

    readonly Easel easel = new(mood, 0, mood.paper, Pale, isFar: false);
    float sunk = 1, rest; // rest: where the middle of the view comes to rest
    bool isStaged;

    /// isHidden: whoever flies may be so low herself, and what is said lies there.
    public void Update(bool isFight, bool isHidden, float middle)
    {
        sunk = Math.Clamp(sunk + (isHidden || isStaged != isFight ? 2 : -2) * Time.Delta, 0, 1);
        if (sunk == 1) isStaged = isFight;
        rest = Math.Clamp(rest + (middle - rest) * Smoothing.Part(2, Time.Delta), middle - Sway, middle + Sway);
    }

    public void Draw(Batch batch)
    {
        if (sunk == 1) return;
        var view = batch.View;
        float half = view.Width / 2, size = Math.Min(view.Height / Backdrop.ViewHeight, view.Width / ViewWidth) * (isStaged ? 1 : Closer);
        for (int i = 0; i < (isStaged ? 1 : mood.near.Length); i++)
        {
            float x = isStaged ? -half + Depth * (rest - view.Middle.X) : Passing(i * Apart - Depth * view.Middle.X);
            float low = Math.Max(sunk * sunk, 1 - 1.4f * x * x / (half * half)); // nothing stands in the middle
            if (low < 1) easel.Stand(mood.near[i], new(view.Middle.X + x, view.Y - low * Height * size), size, mirrored: x > 0);
        }
    }

    /// Whatever has gone on one side comes back on the other.
    static float Passing(float x) => x - 2 * Apart * MathF.Round(x / (2 * Apart));
}
