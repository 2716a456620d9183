namespace Vorlane;

/// <summary>The first page of the map, with all chapters.</summary>
public sealed class UI_ChapterSelect : UI_Panel
{
    [Authored] readonly UIChapterButton[] _ChapterButtons = []; // in the order of the chapters
    [Authored] readonly Button _CloseButton = null!, _BackButton = null!;

    static UIPanelManager panels => UIPanelManager.Instance;
    static bool isInLevel => GamePlay.instance is not null;

    /// <summary>Lets the buttons close the map and return to the level or to the title screen.</summary>
    protected override void Wake()
    {
        _CloseButton.Clicked += static () => panels.CoverScreenThen(static () => panels.BackTo(UIPanelType.InGame));
        _BackButton.Clicked += static () => panels.CoverScreenThen(static () => panels.Back()); // the title screen has the same music
    }

    /// <summary>Shows all chapters and uncovers the screen. Also plays the music of the title screen, unless a level is running.</summary>
    public override void OnShow()
    {
        for (int i = 0; i < _ChapterButtons.Length; i++) _ChapterButtons[i].Setup((ChapterType)i, choose);
        (_CloseButton.Object.Active, _BackButton.Object.Active) = (isInLevel, !isInLevel);
        base.OnShow();
        begin();
    }

    /// <summary>Shows the chapters again and uncovers the screen. Also plays the music of the title screen, unless a level is running.</summary>
    public override void OnBack()
    {
        base.OnBack();
        begin();
    }

    // Uncovers the screen. The music has to be changed, because a chapter's map has its own.
    static void begin()
    {
        panels.Uncover();
        if (!isInLevel) SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_ChapterMain);
    }

    // In a level, the map of a chapter may already be open below this panel.
    static void choose(ChapterType chapter)
    {
        if (panels.Get(UIPanelType.LevelSelect) is not UI_LevelSceneSelect { InStack: true } map)
            panels.PushWhileCovered(UIPanelType.LevelSelect, panel => ((UI_LevelSceneSelect)panel).SelectChapter(chapter));
        else panels.CoverScreenThen(() =>
        {
            panels.Back();
            map.SelectChapter(chapter);
        });
    }
}
