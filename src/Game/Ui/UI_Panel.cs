namespace Vorlane;

/// A screen of the game, or a page of one. It is drawn while it is active.
public class UI_Panel : Component
{
    const float FadeTime = .3f, Inset = 60;

    [Authored] readonly CanvasGroup _CanvasGroup = null!;
    [Authored] readonly UIPanelType _Type;

    /// While it is on the stack, nothing else of it is seen.
    [Authored] readonly bool _IsHideOthers;

    /// Lies above all that is not.
    [Authored] readonly bool _IsTopPanel;

    /// What stands so close to the sides that a camera in the screen, or a round corner, could cover it.
    [Authored] readonly Box[] _AdjustmentRects = [];

    public CanvasGroup CanvasGroup => _CanvasGroup;
    public UIPanelType Type => _Type;
    public bool IsHideOthers => _IsHideOthers;
    public bool IsTopPanel => _IsTopPanel;

    public bool IsShowing { get; private set; }

    /// Pushed, and not taken back yet.
    public bool InStack { get; set; }

    bool hasBeenAdjust;

    /// Once, on a screen that needs it.
    public void KeepFromSides()
    {
        if (hasBeenAdjust) return;
        hasBeenAdjust = true;
        foreach (var box in _AdjustmentRects) box.Offset += new Vector2(box.Anchor.Spot.X < .5f ? Inset : -Inset, 0);
    }

    public void EnableDraw() => setDraw(true);
    public void DisableDraw() => setDraw(false);

    void setDraw(bool shown)
    {
        IsShowing = shown;
        (_CanvasGroup.Alpha, _CanvasGroup.Interactable, _CanvasGroup.Blocks) = (shown ? 1 : 0, shown, shown);
        Object.Active = shown;
    }

    /// Once, when it has been made: whatever need not wait until it is opened.
    public virtual void Prepare() { }

    /// Above its siblings.
    public virtual void OnShow()
    {
        EnableDraw();
        Object.SetAsLastSibling();
    }

    public virtual void OnHide()
    {
        Object.SiblingIndex = 0;
        DisableDraw();
    }

    /// What lay above it is gone.
    public virtual void OnBack()
    {
        EnableDraw();
        Object.SetAsLastSibling();
    }

    /// Answers only once it is there.
    public void FadeIn()
    {
        IsShowing = true;
        Object.Active = true;
        _CanvasGroup.Alpha = 0;
        _CanvasGroup.FadeTo(1, FadeTime).Unscaled().OnComplete(EnableDraw);
    }
}
