namespace Vorlane;

/// A soul and a story are gained, and taken back as at a fire. Both are steps that a level's script can take, too.
public sealed class CollectionsTest : Trial
{
    const string Story = "1_Guide";

    [Authored] readonly DirectorTask gain = null!, takeBack = null!;

    readonly EventHelper eventHelper = new();

    public override string Says => "A new save gains more than an old one";

    public override void Buttons(Tools tools)
    {
        if (tools.Button("gain", 180)) gain.doTask();
        if (tools.Button("take back", 180)) takeBack.doTask();
    }

    public void getCollection(DirectorTask task)
    {
        CollectionDataJudge.Instance.gainSwordSoul();
        CollectionDataJudge.Instance.gainRegionStory(Story);
        completeAfter(1, task);
    }

    /// As at the end of a fight.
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
