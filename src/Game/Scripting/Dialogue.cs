using static Vorlane.CommonEvent;

namespace Vorlane;

/// Somebody has something to say: a step of a scene within a level, over once the last sentence was read.
public sealed class Dialogue : Component
{
    [Authored(Main = true)] readonly string[] sentences = [];

    readonly EventHelper eventHelper = new();
    int curSentencesIndex;
    DirectorTask direTask = null!;

    public bool wasRead => Array.TrueForAll(sentences, App.Current.Shared<ReadWords>().Sentences.Contains);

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
        App.Current.Shared<ReadWords>().Sentences.UnionWith(sentences);
        eventHelper.fireEvent(ID.onShowHideDialogueUI, false);
        direTask.onSubTaskComplete();
    }
}

/// What was read since the player last chose where to play: who falls and tries again knows it.
public sealed class ReadWords
{
    public readonly HashSet<string> Sentences = [];
}
