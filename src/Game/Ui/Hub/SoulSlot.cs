namespace Vorlane;

/// <summary>Base class for the slots on the skill page. Sword souls can be dragged from one to another.</summary>
public abstract class SoulSlot : DragSlot
{
    /// <summary>Shows the souls that are dragged, and hints.</summary>
    protected static SkillPanelHelper helper => SkillPanelHelper.Instance;

    /// <summary>The hero's skills and their levels.</summary>
    protected static HeroSkillManager skills => HeroSkillManager.Instance;

    /// <summary>The player's progress, with the number of his unused souls.</summary>
    protected static UserDataManager user => UserDataManager.Instance;

    /// <summary>True if a soul can be dragged out now.</summary>
    protected abstract bool canGiveSouls { get; }

    /// <summary>Returns true if a soul that is dragged from the other slot can be dropped here. The dragged soul then lights up.</summary>
    protected abstract bool accepts(SoulSlot sourceSlot);

    /// <summary>
    /// Called on the slot that a soul was dragged from, after the soul was dropped. The override empties the slot, and returns
    /// its souls to the player.
    /// </summary>
    public virtual void SetDropSuccess() { }

    /// <summary>
    /// Called when a drag begins. Returns an image of a soul, which follows the pointer, or null if canGiveSouls is false. The
    /// slot keeps its souls until the image is dropped on a slot that accepts it.
    /// </summary>
    protected override SceneObject? take() => canGiveSouls ? helper.GetDragObject() : null;

    /// <summary>Hides the soul that has followed the pointer.</summary>
    protected override void putBack(SceneObject dragged)
    {
        dragged.Get<SkillItemDrag>()!.ShowTips(false);
        helper.ReturnDragObjectToPool(dragged);
    }

    /// <summary>Lights the dragged soul while it is over a slot that accepts it.</summary>
    protected override void hover(SceneObject dragged, DragSlot sourceSlot, bool isOver) =>
        dragged.Get<SkillItemDrag>()!.ShowTips(isOver && accepts((SoulSlot)sourceSlot));
}
