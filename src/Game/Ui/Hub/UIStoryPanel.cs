using Words = Vorlane.UIResourceManager.Text;
using static Vorlane.ChineseNumberConvert;

namespace Vorlane;

/// <summary>The book page: creatures that the player has met, places that he has seen, and things that he has found.</summary>
public sealed class UIStoryPanel : HubPage
{
    // Seconds until the next entry appears.
    const float NextEntry = .05f;

    /// <summary>The pages of the book: creatures (Enemy), places (Chapter), and things that the player has found (Fragment).</summary>
    public enum StoryPage { Enemy, Chapter, Fragment }

    /// <summary>Texts and drawing of an entry. Hint says how to learn more. Subject is null if the entry is unknown.</summary>
    readonly record struct Entry(string Title, string Words, string Hint, DataAsset? Subject);

    /// <summary>One for each StoryPage, in the same order.</summary>
    [Authored] readonly TabButton[] _Tabs = [];

    [Authored] readonly ScrollList _ItemScrollRect = null!, _InfoScrollRect = null!;
    [Authored] readonly Prefab<StoryButton> _ItemButtonPrefab = null!;
    [Authored] readonly SceneObject _ButtonParent = null!;
    [Authored] readonly Text _NameText = null!, _DescText = null!, _HintText = null!;
    [Authored] readonly Portrait _Image = null!;

    /// <summary>Shown while there is a name, and while there is no drawing.</summary>
    [Authored] readonly SceneObject _Title = null!, _Sealed = null!;

    readonly List<StoryButton> buttons = [];
    Routine? filling;
    StoryPage curPage;
    bool initialized;

    static ConfigManager config => ConfigManager.Instance;
    static UserDataManager user => UserDataManager.Instance;

    /// <summary>Lets each tab open its part of the book: creatures, places or things.</summary>
    protected override void Wake()
    {
        for (int i = 0; i < _Tabs.Length; i++)
        {
            var page = (StoryPage)i;
            _Tabs[i].Init(() => open(page));
        }
    }

    /// <summary>Shows the book, opened at the creatures.</summary>
    public override void Show()
    {
        base.Show();
        initialized = false;
        open(StoryPage.Enemy);
    }

    void open(StoryPage page)
    {
        if (page == curPage && initialized) return;
        curPage = page;
        for (int i = 0; i < _Tabs.Length; i++) _Tabs[i].Selected(i == (int)page);
        filling?.Stop();
        filling = StartRoutine(ShowItemGrid(page));
    }

    // Adds the entries one after the other and selects the first.
    IEnumerator<Wait> ShowItemGrid(StoryPage page)
    {
        _ItemScrollRect.Position = 0;
        foreach (var button in buttons) button.Object.Active = false;
        int shown = 0;
        foreach (var entry in entries(page))
        {
            if (shown == buttons.Count) buttons.Add(_ItemButtonPrefab.Spawn(_ButtonParent));
            var button = buttons[shown++];
            button.Object.Active = true;
            var (title, image) = entry.Subject switch
            {
                EnemyConfig creature => (entry.Title, creature.ButtonSprite),
                StoryConfig story => (entry.Title, story.ButtonSprite),
                _ => (config.CommonConfig.ItemDefaultTitle, config.CommonConfig.ItemDefaultSprite),
            };
            button.Setup(title, image, () => OnItemButtonClicked(button, entry));
            if (shown == 1) OnItemButtonClicked(button, entry);
            yield return Wait.Seconds(NextEntry);
        }
        initialized = true;
    }

    void OnItemButtonClicked(StoryButton chosen, Entry entry)
    {
        foreach (var button in buttons) button.Selected(button == chosen);
        _InfoScrollRect.Position = 0;
        (_NameText.Words, _DescText.Words, _HintText.Words) = (entry.Title, entry.Words, entry.Hint);
        (_Title.Active, _Sealed.Active) = (entry.Title.Length > 0, entry.Subject is null);
        if (entry.Subject is null) _Image.Clear();
        else _Image.Show(entry.Subject);
    }

    // ---- what the player knows

    static IEnumerable<Entry> entries(StoryPage page) => page switch
    {
        StoryPage.Enemy => (config.EnemyConfigs ?? []).Select(describe),
        StoryPage.Chapter => (config.ChapterStoryConfigs ?? []).Select(static story => describe(story, user.CheckChapterStoryIsUnlock(story.ID))),
        _ => (config.FragmentStoryConfigs ?? []).Select(static story => describe(story, user.CheckFragmentStoryIsUnlock(story.ID))),
    };

    static Entry describe(StoryConfig story, bool isUnlocked) =>
        isUnlocked ? new(story.Title, story.Description, "", story) : new("", "", "——" + story.LockDescription + "——", null);

    static Entry describe(EnemyConfig creature)
    {
        int met = user.GetEnemyKilledNum(creature.EnemyType.ToString()), missing = creature.UnlockDetailKillNum - met;
        if (met == 0) return new("", creature.LockDescription, Words.CreatureUnknownTips, null);
        if (missing <= 0)
            return new(creature.Name, StringHelper.Format("{0}\n\n{1}", creature.Description, creature.DetailDescription), "", creature);
        string more = creature.IsNpc ? Words.CreatureMeetTips : creature.IsSoulDisk ? Words.CreatureUseTips : creature.IsSoul
            ? Words.CreatureEndingTips : Words.CreatureKillTips;
        return new(creature.Name, creature.Description, StringHelper.Format(more, NumberToChinese(missing)), creature);
    }
}
