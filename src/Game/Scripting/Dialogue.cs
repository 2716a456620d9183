using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Shows the sentences of a character one after the other. As a step of a DirectorTask, it is finished when the player has read the last one.
/// </summary>
public sealed class Dialogue : Component
{
    [Authored(Main = true)] readonly string[] sentences = [];

    readonly EventHelper eventHelper = new();
    int curSentencesIndex;
    DirectorTask direTask = null!;

    /// <summary>True if the player has read all sentences since choosing where to play.</summary>
    public bool wasRead => Array.TrueForAll(sentences, App.Current.Shared<ReadSentences>().Sentences.Contains);

    public void startDialogue(DirectorTask task)
    {
        direTask = task;
        eventHelper.addListener(ID.onDiaUIClick, onDiaUIClick);
        eventHelper.fireEvent(ID.onShowHideDialogueUI, true);
        showSentence();
    }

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

/// <summary>The sentences that were read since the player last chose where to play. They needn't be read again after a defeat.</summary>
public sealed class ReadSentences
{
    public readonly HashSet<string> Sentences = [];
}
