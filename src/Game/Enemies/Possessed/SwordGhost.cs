namespace Vorlane;

/// What a sword remembers. Whoever frees it learns a piece of the story.
public sealed class SwordGhost : BaseEnemy
{
    [Authored(Main = true)] readonly string _FragmentStoryID = "";

    readonly EventHelper eventHelper = new();

    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth! > 0) return;
        CollectionDataJudge.Instance.gainFragmentStory(_FragmentStoryID); // so that it is shown among the gains
        eventHelper.fireEvent(CommonEvent.ID.OnGetFragmentStory, _FragmentStoryID);
        dispose();
    }
}
