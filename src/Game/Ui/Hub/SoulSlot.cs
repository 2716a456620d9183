namespace Vorlane;

/// <summary>A slot for sword souls on the skill page, which can be dragged out and dropped into other slots.</summary>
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

    /// <summary>Returns true if a soul from that slot can be dropped here. The dragged soul lights up then.</summary>
    protected abstract bool accepts(SoulSlot from);

    /// <summary>
    /// Called when a soul from this slot was dropped into another slot that accepts it. An override gives up what the souls were
    /// used for, and returns them to the player.
    /// </summary>
    public virtual void SetDropSuccess() { }

    /// <summary>Returns a soul that follows the pointer, or null if none can be dragged out now.</summary>
    protected override SceneObject? take() => canGiveSouls ? helper.GetDragObject() : null;

    /// <summary>Hides the soul that has followed the pointer.</summary>
    protected override void putBack(SceneObject dragged)
    {
        dragged.Get<SkillItemDrag>()!.ShowTips(false);
        helper.ReturnDragObjectToPool(dragged);
    }

    /// <summary>Lights the dragged soul while it is over a slot that accepts it.</summary>
    protected override void hover(SceneObject dragged, DragSlot from, bool isOver) =>
        dragged.Get<SkillItemDrag>()!.ShowTips(isOver && accepts((SoulSlot)from));
}
