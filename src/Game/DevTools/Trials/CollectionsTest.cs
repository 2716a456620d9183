namespace Vorlane;

/// <summary>
/// Tries how the game shows what a player has gained: gives him a sword soul and a story, shows both on the screen, and removes
/// their marks again. Scripts of levels can call the same steps.
/// </summary>
public sealed class CollectionsTest : Trial
{
    const string Story = "1_Guide";

    [Authored] readonly DirectorTask gain = null!, takeBack = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>Warns that a story is gained only once.</summary>
    public override string StatusText => "A story is gained only once per save";

    /// <summary>Draws the buttons "gain" and "take back".</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("gain", 180)) gain.doTask();
        if (gui.Button("take back", 180)) takeBack.doTask();
    }

    /// <summary>
    /// Gives the player a sword soul, and the story of the first region unless he has it already. Completes the task after a
    /// second.
    /// </summary>
    public void getCollection(DirectorTask task)
    {
        CollectionDataJudge.Instance.gainSwordSoul();
        CollectionDataJudge.Instance.gainRegionStory(Story);
        completeAfter(1, task);
    }

    /// <summary>Shows on the screen all gains that the player hasn't seen yet. Completes the task at once.</summary>
    public void showGains(DirectorTask task)
    {
        eventHelper.fireEvent(CommonEvent.ID.onShowCollectionsGain, CollectionDataJudge.Instance.getAndClearGainCollections());
        task.onSubTaskComplete();
    }

    /// <summary>
    /// Removes the marks for what the player has gained from the corner of the screen, as when the hero rests at a fire.
    /// Completes the task after five seconds.
    /// </summary>
    public void takeBackCollection(DirectorTask task)
    {
        eventHelper.fireEvent(CommonEvent.ID.onTakeBackCollections);
        completeAfter(5, task);
    }

    static void completeAfter(float seconds, DirectorTask task) =>
        ActionSequence.create().then(Wait.Seconds(seconds)).then(task.onSubTaskComplete).run();
}
