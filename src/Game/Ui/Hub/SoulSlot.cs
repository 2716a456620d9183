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
    /// Gives up what the souls of this slot are used for, and returns them to the player. Called on the slot that a soul was
    /// dragged from, after it was dropped on another one. Does nothing unless overridden.
    /// </summary>
    public virtual void SetDropSuccess() { }

    /// <summary>Returns a soul that follows the pointer, or null if canGiveSouls is false.</summary>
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
