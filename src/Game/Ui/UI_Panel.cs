namespace Vorlane;

/// A screen of the game, or a page of one.
public abstract class UI_Panel : Component
{
    [Authored] readonly UIPanelType _Type;

    public UIPanelType Type => _Type;
    public bool InStack { get; internal set; }

    public virtual void OnShow() { }
    public virtual void OnHide() { }
}
