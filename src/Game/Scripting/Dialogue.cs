using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Shows the sentences of a character one after the other, each when the player taps. As a step of a DirectorTask, it is finished
/// after the last one.
/// </summary>
public sealed class Dialogue : Component
{
    [Authored(Main = true)] readonly string[] sentences = [];

    readonly EventHelper eventHelper = new();
    int curSentencesIndex;
    DirectorTask direTask = null!;

    /// <summary>
    /// True if the player has read all sentences already, for example before a defeat. The game forgets what he has read when he
    /// starts a level from the hub.
    /// </summary>
    public bool wasRead => Array.TrueForAll(sentences, App.Current.Shared<ReadSentences>().Sentences.Contains);

    /// <summary>
    /// Script step: opens the dialogue with the first sentence. Done when the player has read the last one. A second call shows
    /// nothing and is done at once.
    /// </summary>
    public void startDialogue(DirectorTask task)
    {
        direTask = task;
        eventHelper.addListener(ID.onDiaUIClick, onDiaUIClick);
        eventHelper.fireEvent(ID.onShowHideDialogueUI, true);
        showSentence();
    }

    /// <summary>Stops listening to the player's taps.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool onDiaUIClick(CommonEvent eventObj)
    {
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Choose_Paper);
        showSentence();
        return true;
    }

    void showSentence()
    {
        if (curSentencesIndex < sentences.Length)
        {
            eventHelper.fireEvent(ID.onSetDiaUISentence, sentences[curSentencesIndex++]);
            return;
        }
        eventHelper.removeAllListener();
        App.Current.Shared<ReadSentences>().Sentences.UnionWith(sentences);
        eventHelper.fireEvent(ID.onShowHideDialogueUI, false);
        direTask.onSubTaskComplete();
    }
}

/// <summary>The sentences that the player has read since last leaving the hub. They needn't be read again after a defeat.</summary>
public sealed class ReadSentences
{
    /// <summary>The texts of all sentences that the player has read since last leaving the hub.</summary>
    public readonly HashSet<string> Sentences = [];
}
