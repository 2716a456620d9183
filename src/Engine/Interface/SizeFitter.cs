namespace Vorlane.Engine;

/// Knows how much room it takes.
interface IFitted
{
    Vector2 Extent { get; }
}

/// Makes its box as large as the text or the layout on the same object needs.
public sealed class SizeFitter : Component
{
    [Authored] public bool Width;
    [Authored] public bool Height = true;

    /// Free room on all sides.
    [Authored] public Vector2 Margin;

    /// It is never smaller than this.
    [Authored] public Vector2 Least;

    protected override void LateUpdate() => Fit();

    /// Happens in every frame; call it to have it at once.
    public void Fit()
    {
        if (!Enabled || Get<Box>() is not { } box || Get<IFitted>() is not { } content) return;
        var size = Vector2.Max(content.Extent + Margin * 2, Least);
        box.Size = new(Width ? size.X : box.Size.X, Height ? size.Y : box.Size.Y);
    }
}
