namespace Vorlane.Engine;

/// <summary>A text or a layout, which knows how much space it needs. <see cref="SizeFitter"/> adjusts the size of a box to that.</summary>
interface IMeasurable
{
    /// <summary>Width and height that the content needs, in the same units as the size of its box.</summary>
    Vector2 PreferredSize { get; }
}

/// <summary>
/// Adjusts the size of its box to the text or the layout on the same object: by default only the height, and the width if
/// <see cref="Width"/> is true.
/// </summary>
public sealed class SizeFitter : Component
{
    /// <summary>If true, the width of the box is adjusted.</summary>
    [Authored] public bool Width;

    /// <summary>If true, the height of the box is adjusted.</summary>
    [Authored] public bool Height = true;

    /// <summary>Free space around the content: X at the left and at the right, Y above and below.</summary>
    [Authored] public Vector2 Margin;

    /// <summary>Smallest width and height that the box gets.</summary>
    [Authored] public Vector2 Least;

    /// <summary>Adjusts the size in each frame.</summary>
    protected override void LateUpdate() => Fit();

    /// <summary>Adjusts the size now. Otherwise that happens at the end of the frame.</summary>
    public void Fit()
    {
        if (!Enabled || Get<Box>() is not { } box || Get<IMeasurable>() is not { } content) return;
        var size = Vector2.Max(content.PreferredSize + Margin * 2, Least);
        box.Size = new(Width ? size.X : box.Size.X, Height ? size.Y : box.Size.Y);
    }
}
