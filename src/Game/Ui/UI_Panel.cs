namespace Vorlane;

/// <summary>Base class for the panels of the interface, which UIPanelManager opens and closes. A hidden panel is inactive.</summary>
public class UI_Panel : Component
{
    // Seconds for a fade; units by which boxes are moved away from the sides.
    const float FadeTime = .3f, Inset = 60;

    [Authored] readonly CanvasGroup _CanvasGroup = null!;
    [Authored] readonly UIPanelType _Type;
    [Authored] readonly bool _IsHideOthers;
    [Authored] readonly bool _IsTopPanel;

    /// <summary>Boxes so close to the left or right edge that a camera or round corner of the screen could cover them.</summary>
    [Authored] readonly Box[] _AdjustmentRects = [];

    /// <summary>Opacity of the panel, and whether it reacts to the player.</summary>
    public CanvasGroup CanvasGroup => _CanvasGroup;

    /// <summary>The type by which UIPanelManager opens the panel.</summary>
    public UIPanelType Type => _Type;

    /// <summary>If true, pushing this panel hides all others on the stack until this one is closed.</summary>
    public bool IsHideOthers => _IsHideOthers;

    /// <summary>If true, the panel lies above all panels that don't have this set.</summary>
    public bool IsTopPanel => _IsTopPanel;

    /// <summary>
    /// True while the panel is visible, but always false for the skill buttons (UI_SelectSkill). Panels that are hidden by
    /// another one can still be on the stack.
    /// </summary>
    public bool IsShowing { get; private set; }

    /// <summary>
    /// True while a panel that was pushed is on the stack. Always false for panels that are open from the start of the scene. Set
    /// only by UIPanelManager.
    /// </summary>
    public bool InStack { get; set; }

    bool hasBeenAdjust;

    /// <summary>
    /// Moves boxes of the panel away from the left and right edges of the screen, where a phone's camera may cover them. Only the
    /// first call does something.
    /// </summary>
    public void KeepFromSides()
    {
        if (hasBeenAdjust) return;
        hasBeenAdjust = true;
        foreach (var box in _AdjustmentRects) box.Offset += new Vector2(box.Anchor.DefaultPivot.X < .5f ? Inset : -Inset, 0);
    }

    /// <summary>Makes the panel visible and usable. Doesn't change UIPanelManager's stack of open panels.</summary>
    public void EnableDraw() => setDraw(true);

    /// <summary>Hides the panel. Doesn't change UIPanelManager's stack of open panels.</summary>
    public void DisableDraw() => setDraw(false);

    void setDraw(bool shown)
    {
        IsShowing = shown;
        (_CanvasGroup.Alpha, _CanvasGroup.Interactable, _CanvasGroup.Blocks) = (shown ? 1 : 0, shown, shown);
        Object.Active = shown;
    }

    /// <summary>Called once after the panel was created, often long before it is opened. Overrides do slow preparations here.</summary>
    public virtual void Prepare() { }

    /// <summary>Called when the panel is opened. Shows it above its siblings, so overrides call the base method.</summary>
    public virtual void OnShow()
    {
        EnableDraw();
        Object.SetAsLastSibling();
    }

    /// <summary>Called when the panel is closed. Hides it, so overrides call the base method.</summary>
    public virtual void OnHide()
    {
        Object.SiblingIndex = 0;
        DisableDraw();
    }

    /// <summary>Called when the panel above this one was closed. Shows this one above its siblings, so overrides call the base method.</summary>
    public virtual void OnBack()
    {
        EnableDraw();
        Object.SetAsLastSibling();
    }

    /// <summary>Shows the panel gradually, without changing the stack. It can be used when it is completely visible.</summary>
    public void FadeIn()
    {
        IsShowing = true;
        Object.Active = true;
        _CanvasGroup.Alpha = 0;
        _CanvasGroup.FadeTo(1, FadeTime).Unscaled().OnComplete(EnableDraw);
    }
}
