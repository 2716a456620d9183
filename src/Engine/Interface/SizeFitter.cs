namespace Vorlane.Engine;

/// <summary>Content that knows how much space it needs.</summary>
interface IMeasurable
{
    Vector2 PreferredSize { get; }
}

/// <summary>Makes its box as large as the text or the layout on the same object needs.</summary>
public sealed class SizeFitter : Component
{
    /// <summary>If true, the width of the box is adjusted.</summary>
    [Authored] public bool Width;

    /// <summary>If true, the height of the box is adjusted.</summary>
    [Authored] public bool Height = true;

    /// <summary>Free space at the sides, and above and below.</summary>
    [Authored] public Vector2 Margin;

    /// <summary>Minimum size of the box.</summary>
    [Authored] public Vector2 Least;

    protected override void LateUpdate() => Fit();

    /// <summary>Adjusts the size at once. Otherwise this happens at the end of each frame.</summary>
    public void Fit()
    {
        if (!Enabled || Get<Box>() is not { } box || Get<IMeasurable>() is not { } content) return;
        var size = Vector2.Max(content.PreferredSize + Margin * 2, Least);
        box.Size = new(Width ? size.X : box.Size.X, Height ? size.Y : box.Size.Y);
    }
}
