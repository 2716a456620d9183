namespace Vorlane;

/// <summary>Base class for the pages of the panel that opens at a campfire.</summary>
public abstract class HubPage : Component
{
    const float FadeTime = .2f;

    [Authored] readonly CanvasGroup _CanvasGroup = null!;

    /// <summary>Fades the page in. Overrides call the base method and update what the page shows.</summary>
    public virtual void Show()
    {
        Object.Active = true;
        _CanvasGroup.Alpha = 0;
        _CanvasGroup.FadeTo(1, FadeTime).Unscaled();
    }

    /// <summary>Hides the page at once.</summary>
    public virtual void Hide() => Object.Active = false;
}
