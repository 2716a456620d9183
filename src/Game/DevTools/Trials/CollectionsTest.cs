namespace Vorlane;

/// <summary>
/// Gives the player a sword soul and a story, and lets their marks disappear again, as at a fire. Scripts of levels can use the same steps.
/// </summary>
public sealed class CollectionsTest : Trial
{
    const string Story = "1_Guide";

    [Authored] readonly DirectorTask gain = null!, takeBack = null!;

    readonly EventHelper eventHelper = new();

    public override string StatusText => "A new save gains more than an old one";

    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("gain", 180)) gain.doTask();
        if (gui.Button("take back", 180)) takeBack.doTask();
    }

    public void getCollection(DirectorTask task)
    {
        CollectionDataJudge.Instance.gainSwordSoul();
        CollectionDataJudge.Instance.gainRegionStory(Story);
        completeAfter(1, task);
    }

    /// <summary>Shows the gains, as at the end of a fight.</summary>
    public void showGains(DirectorTask task)
    {
        eventHelper.fireEvent(CommonEvent.ID.onShowCollectionsGain, CollectionDataJudge.Instance.getAndClearGainCollections());
        task.onSubTaskComplete();
    }

    public void takeBackCollection(DirectorTask task)
    {
        eventHelper.fireEvent(CommonEvent.ID.onTakeBackCollections);
        completeAfter(5, task);
    }

    static void completeAfter(float seconds, DirectorTask task) =>
        ActionSequence.create().then(Wait.Seconds(seconds)).then(task.onSubTaskComplete).run();
}
