namespace Vorlane;

/// Holds sword souls that can be dragged out, and dropped where they are of use.
public abstract class SoulPlace : DragPlace
{
    protected static SkillPanelHelper helper => SkillPanelHelper.Instance;
    protected static HeroSkillManager skills => HeroSkillManager.Instance;
    protected static UserDataManager user => UserDataManager.Instance;

    protected abstract bool givesSouls { get; }

    /// Whether what is dragged there is of use here, as far as the player should be told.
    protected abstract bool wants(SoulPlace from);

    /// Its souls go back to the player.
    public virtual void SetDropSuccess() { }

    protected override SceneObject? take() => givesSouls ? helper.GetDragObject() : null;

    protected override void putBack(SceneObject dragged)
    {
        dragged.Get<SkillItemDrag>()!.ShowTips(false);
        helper.ReturnDragObjectToPool(dragged);
    }

    protected override void hover(SceneObject dragged, DragPlace from, bool isOver) =>
        dragged.Get<SkillItemDrag>()!.ShowTips(isOver && wants((SoulPlace)from));
}
