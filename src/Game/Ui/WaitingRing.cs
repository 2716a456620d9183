using System.Diagnostics;

namespace Vorlane;

/// <summary>A ring that turns while a scene is being loaded. It uses the real time, because the simulation may be waiting.</summary>
public sealed class WaitingRing : Drawable
{
    const float DegreesPerSecond = 225;

    [Authored(Main = true)] readonly ImageAsset picture = null!;

    /// <summary>
    /// True for the ring on the cover between two scenes. It is visible only while the next scene is being prepared and the loading
    /// screen is already closed.
    /// </summary>
    [Authored] readonly bool onCover;

    /// <summary>Draws the ring. If the ring belongs to the cover between two scenes, draws it only while the next scene is being prepared.</summary>
    public override void Draw(Batch batch)
    {
        if (onCover && (!App.Current.Graphics.IsPreparing || ScreenManager.Instance.LoadingPanel is { IsShowing: true })) return;
        float rotation = (float)(Stopwatch.GetElapsedTime(0).TotalSeconds * -DegreesPerSecond % 360) * Angles.Degree;
        var area = Get<Box>()!.Area;
        batch.Use(GetRenderState(App.Current.Graphics.Atlas.Texture));
        batch.Tint = Tint;
        batch.Quad(picture.Image.Region, Matrix3x2.CreateRotation(rotation, area.Center) * Object.World, area.Min, area.Max);
    }
}
