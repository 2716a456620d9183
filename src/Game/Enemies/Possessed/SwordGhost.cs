namespace Vorlane;

/// <summary>An enemy that is the memory of a sword. Defeating it unlocks a fragment of the story.</summary>
public sealed class SwordGhost : BaseEnemy
{
    // The fragment's ID.
    [Authored(Main = true)] readonly string _FragmentStoryID = "";

    readonly EventHelper eventHelper = new();

    /// <summary>If the ghost has no health left, unlocks its fragment of the story and removes the ghost. Other hits show nothing.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth! > 0) return;
        CollectionDataJudge.Instance.gainFragmentStory(_FragmentStoryID); // adds it to the gains that are shown at the end
        eventHelper.fireEvent(CommonEvent.ID.OnGetFragmentStory, _FragmentStoryID);
        dispose();
    }
}
