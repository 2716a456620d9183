using System.Diagnostics;

namespace Vorlane;

/// Turns while the next place is read and painted. Play waits then, so it has a clock of its own.
public sealed class WaitingRing : Drawable
{
    const float DegreesPerSecond = 225;

    [Authored(Main = true)] readonly Picture picture = null!;

    /// On the cover of a scene it is seen only while play waits, and the loading page is gone already.
    [Authored] readonly bool onCover;

    public override void Draw(Batch batch)
    {
        if (onCover && (!App.Current.Stage.IsPreparing || ScreenManager.Instance.LoadingPanel is { IsShowing: true })) return;
        float turn = (float)(Stopwatch.GetElapsedTime(0).TotalSeconds * -DegreesPerSecond % 360) * Angles.Degree;
        var area = Get<Box>()!.Area;
        batch.Use(LookOf(App.Current.Stage.Pictures.Texture));
        batch.Tint = Tint;
        batch.Quad(picture.Painted.Region, Matrix3x2.CreateRotation(turn, area.Middle) * Object.World, area.Low, area.High);
    }
}
