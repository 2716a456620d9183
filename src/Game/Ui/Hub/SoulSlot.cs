namespace Vorlane;

/// <summary>A slot for sword souls on the skill page, which can be dragged out and dropped into other slots.</summary>
public abstract class SoulSlot : DragSlot
{
    protected static SkillPanelHelper helper => SkillPanelHelper.Instance;
    protected static HeroSkillManager skills => HeroSkillManager.Instance;
    protected static UserDataManager user => UserDataManager.Instance;

    /// <summary>True if a soul can be dragged out now.</summary>
    protected abstract bool givesSouls { get; }

    /// <summary>Returns true if a soul from that slot can be dropped here. The soul lights up then.</summary>
    protected abstract bool wants(SoulSlot from);

    /// <summary>Called when a soul from this slot was dropped where it is accepted. Returns the slot's souls to the player.</summary>
    public virtual void SetDropSuccess() { }

    protected override SceneObject? take() => givesSouls ? helper.GetDragObject() : null;

    protected override void putBack(SceneObject dragged)
    {
        dragged.Get<SkillItemDrag>()!.ShowTips(false);
        helper.ReturnDragObjectToPool(dragged);
    }

    protected override void hover(SceneObject dragged, DragSlot from, bool isOver) =>
        dragged.Get<SkillItemDrag>()!.ShowTips(isOver && wants((SoulSlot)from));
}
