using static Vorlane.CommonEvent;

namespace Vorlane;

/// Somebody has something to say: a step of a scene within a level, over once the last sentence was read.
public sealed class Dialogue : Component
{
    [Authored(Main = true)] readonly string[] _sentences = [];

    readonly EventHelper _eventHelper = new();
    int _curSentencesIndex;
    DirectorTask _direTask = null!;

    public bool wasRead => Array.TrueForAll(_sentences, App.Current.Shared<ReadWords>().Sentences.Contains);

    public void startDialogue(DirectorTask task)
    {
        _direTask = task;
        _eventHelper.addListener(ID.onDiaUIClick, onDiaUIClick);
        _eventHelper.fireEvent(ID.onShowHideDialogueUI, true);
        showSentence();
    }

    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    bool onDiaUIClick(CommonEvent eventObj)
    {
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Choose_Paper);
        showSentence();
        return true;
    }

    void showSentence()
    {
        if (_curSentencesIndex < _sentences.Length)
        {
            _eventHelper.fireEvent(ID.onSetDiaUISentence, _sentences[_curSentencesIndex++]);
            return;
        }
        _eventHelper.removeAllListener();
        App.Current.Shared<ReadWords>().Sentences.UnionWith(_sentences);
        _eventHelper.fireEvent(ID.onShowHideDialogueUI, false);
        _direTask.onSubTaskComplete();
    }
}

/// What was read since the player last chose where to play: who falls and tries again knows it.
public sealed class ReadWords
{
    public readonly HashSet<string> Sentences = [];
}
