using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Tests what players do at a campfire, with the mouse or with a gamepad alone.</summary>
public sealed class HubTests : IDisposable
{
    const HeroSkillType Light = HeroSkillType.lightSwordStream, Wave = HeroSkillType.lightSwordWave, Ultima = HeroSkillType.lightSwordUltima;

    readonly TestLevel level = new("0,0, 80,0");
    readonly EventHelper bus = new();
    SimulatedGamepad? gamepad;

    static HeroSkillManager Skills => HeroSkillManager.Instance;
    static UserDataManager User => UserDataManager.Instance;

    public void Dispose() => level.Dispose();

    void Open(int souls, bool withLessons = false)
    {
        User.SettingConfig.IsOpenTutorial = withLessons; // lessons would cover the page
        level.Game.Frames(90);
        bus.fireEvent(ID.OnUnlockSwordSoul);
        bus.fireEvent(ID.OnUnlockSoulDisk);
        level.Game.Frames(2);
        for (int i = 0; i < souls + 2; i++) User.AddSwordSoul(); // the first two souls unlock the streams
        UIPanelManager.Instance.Push(UIPanelType.MainPanel);
        level.Game.Frames(30);
    }

    SceneObject Find(string name) =>
        UIPanelManager.Instance.Get(UIPanelType.MainPanel)!.Object.GetAllInChildren<Box>().First(box => box.Object.Name == name).Object;

    void Drag(string from, string to) => Drag(Find(from), Find(to));

    void Drag(SceneObject from, SceneObject to)
    {
        if (gamepad is not null)
        {
            Carry(from, to);
            return;
        }
        Vector2 start = PlaceOf(from), end = PlaceOf(to);
        foreach (var (kind, position) in new[] { (InputKind.Press, start), (InputKind.Move, (start + end) / 2), (InputKind.Move, end),
            (InputKind.Release, end) })
        {
            level.Game.App.Input.Add(new(kind, position));
            level.Game.Frames(1);
        }
        level.Game.Frames(2);
    }

    void Carry(params SceneObject[] fromTo)
    {
        foreach (var spot in fromTo)
        {
            int frame = 0;
            for (; frame < 900 && !gamepad!.SelectAndPress(spot, "West"); frame++) level.Game.Frames(1);
            Assert.True(frame < 900, $"{spot} can't be reached");
            level.Game.Frames(1);
            if (level.Game.App.Input.Dragged is null) break; // there was nothing to drag
        }
        level.Game.Frames(3);
    }

    static Vector2 PlaceOf(SceneObject shown) => CameraManager.instance!.uiCamera!.WorldToViewport(shown.Position);

    static int Held(HeroSkillType skill) => Skills.HeroSkillDataDic[skill].SkillItemInfos.Sum(slot => slot.SwordSoulNum);

    [Theory]
    [InlineData(false), InlineData(true)]
    public void SoulsCanBeDraggedOntoSkillsAndBackWithDependentOnes(bool hasPad)
    {
        gamepad = hasPad ? new(level.Game.App) : null;
        Open(souls: 5);
        Drag("Souls", "Light wave 1"); // this slot isn't unlocked yet
        Assert.Equal((5, 0), (User.SwordSoul, Held(Wave)));
        Assert.Equal("需要先激活上一级剑技槽！", Find("Refusal").GetInChildren<Text>()!.Words);
        var (refusal, panel) = (Find("Refusal"), Find("Refusal").GetInParents<UISkillPanel>()!.Object);
        panel.Active = false;
        panel.Active = true;
        Assert.False(refusal.Active); // the message disappears with its page
        Find("Light ultima 1").Get<Button>()!.Clicked!(); // a click shows what is missing, too
        Assert.Equal("需要先激活聚魂盘！", Find("Needs").GetInChildren<Text>()!.Words);

        Drag("Souls", "Light stream 2");
        Drag("Souls", "Light wave 1");
        Drag("Souls", "Light ultima 1");
        Assert.Equal("需要先激活聚魂盘！", Find("Refusal").GetInChildren<Text>()!.Words);
        Drag("Souls", "Disk");
        Drag("Souls", "Light ultima 1");
        Assert.Equal((1, true, 2, 1, 1), (User.SwordSoul, User.IsSoulDiskActive(), Held(Light), Held(Wave), Held(Ultima)));

        Drag("Souls", "Light wave 2"); // costs two souls
        Assert.Equal("剑魄不足！激活需<color=#DAF3FF>二</color>枚剑魄！", Find("Refusal").GetInChildren<Text>()!.Words);
        Drag("Light stream 1", "Souls"); // the first soul cost nothing and stays
        Assert.Equal((1, 2), (User.SwordSoul, Held(Light)));

        Drag("Disk", "Souls");
        Assert.Equal((3, false, 0), (User.SwordSoul, User.IsSoulDiskActive(), Held(Ultima)));
        Drag("Light stream 2", "Souls");
        Assert.Equal((5, 1, 0), (User.SwordSoul, Held(Light), Held(Wave)));
        Drag("Souls", "Light wave 1");
        Assert.Equal((5, 0), (User.SwordSoul, Held(Wave)));
    }

    [Fact]
    public void SoulDiskCanTakeItsSoulOutOfASkill()
    {
        Open(souls: 4);
        Drag("Souls", "Light stream 2");
        Drag("Souls", "Light wave 1");
        Drag("Souls", "Light wave 2"); // the last two souls
        Assert.Equal((0, 3), (User.SwordSoul, Held(Wave)));
        Drag("Light wave 2", "Disk drop");
        Assert.Equal((1, true, 1), (User.SwordSoul, User.IsSoulDiskActive(), Held(Wave)));
        Drag("Souls", "Disk drop"); // the disk already has a soul
        Assert.Equal(1, User.SwordSoul);
    }

    [Theory]
    [InlineData(InputKind.Press, InputKind.Release), InlineData(InputKind.KeyDown, InputKind.KeyUp)]
    public void NewFeatureIsExplainedOnceAndItsLessonCanBeSkipped(InputKind down, InputKind up)
    {
        Open(souls: 3, withLessons: true);
        Assert.True(isTaught);
        for (int i = 0; i < 2; i++) // closes the lesson, then the page
        {
            level.Game.App.Input.Add(new(InputKind.KeyDown, default, Key: "Escape"));
            level.Game.Frames(5);
        }
        Assert.False(isTaught || UIPanelManager.Instance.IsOpen(UIPanelType.MainPanel));

        UIPanelManager.Instance.Push(UIPanelType.MainPanel);
        level.Game.Frames(30);
        Assert.False(isTaught);
        Drag("Souls", "Light stream 2");
        Drag("Souls", "Light wave 1");
        level.Game.Frames(10);
        Assert.True(isTaught);
        level.Game.App.Input.Add(new(InputKind.KeyDown, Key: "PadUp")); // selects a button beside the film
        level.Game.Frames(1);
        level.Game.App.Input.Add(new(down, new(.5f, .5f), Key: "PadSouth")); // on the film itself
        level.Game.Frames(30);
        Assert.True(isTaught);
        level.Game.Frames(60);
        level.Game.App.Input.Add(new(up, new(.5f, .5f), Key: "PadSouth"));
        Assert.False(isTaught);
        Drag("Light wave 1", "Souls");
        Assert.Equal(0, Held(Wave));
    }

    [Fact]
    public void LessonFilmPlaysAfterAnEarlierLessonWasLeft()
    {
        Open(souls: 2, withLessons: true);
        var hub = (UI_MainPanel)UIPanelManager.Instance.Get(UIPanelType.MainPanel)!;
        foreach (var page in new[] { UI_MainPanel.MainPage.Talisman, UI_MainPanel.MainPage.Skill })
        {
            hub.ClickButton(page);
            level.Game.Frames(10);
        }
        Assert.False(isTaught);
        Drag("Souls", "Light stream 2");
        Drag("Souls", "Light wave 1");
        level.Game.Frames(60);
        var film = UIPanelManager.Instance.Get(UIPanelType.StreamGuide)!.Object.FindInChildren(static below => below.Name == "Film")!;
        Assert.InRange(film.GetInChildren<KeyframePlayer>()!.Time, .5f, 2);
    }

    static bool isTaught => UIPanelManager.Instance.IsOpen(UIPanelType.StreamGuide);

    [Fact]
    public void GivingUpTheSelectedSkillSelectsAStream()
    {
        Open(souls: 2);
        Drag("Souls", "Light stream 2");
        Drag("Souls", "Light wave 1");
        bus.fireEventImmediately(ID.onHeroSkillSwitch, Wave);
        Assert.Equal(Wave, Skills.CurSkillType);
        Drag("Light wave 1", "Souls");
        Assert.Equal(Light, Skills.CurSkillType);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void TalismansCanBeEquippedSwappedAndRemoved(bool hasPad)
    {
        gamepad = hasPad ? new(level.Game.App) : null;
        User.EquipSlotNum = 2;
        foreach (var found in (TalismanType[])[TalismanType.Crit, TalismanType.Qingsui]) User.UnlockTalisman(found);
        Open(souls: 0);
        ((UI_MainPanel)UIPanelManager.Instance.Get(UIPanelType.MainPanel)!).ClickButton(UI_MainPanel.MainPage.Talisman);
        level.Game.Frames(30);
        var panel = Find("Worn").GetInParents<UITalismanPanel>()!.Object;
        SceneObject[] worn = [.. panel.GetAllInChildren<TalismanEquipSlot>().Select(slot => slot.Object)];
        SceneObject lying(TalismanType type) => panel.GetAllInChildren<TalismanItemSlot>().First(slot => slot.TalismanType == type).Object;

        Drag(lying(TalismanType.Crit), worn[0]);
        Drag(lying(TalismanType.Fire), worn[1]); // not found yet
        Assert.Equal([0, -1], places());
        Drag(worn[0], worn[1]);
        Drag(lying(TalismanType.Qingsui), worn[0]);
        Assert.Equal([1, 0], places());
        Drag(worn[0], worn[1]);
        Assert.Equal([0, 1], places());
        Drag(worn[0], lying(TalismanType.Qingsui)); // not this talisman's place
        Assert.Equal([0, 1], places());
        Drag(worn[0], lying(TalismanType.Crit));
        Drag(lying(TalismanType.Crit), worn[1]); // replaces the other one
        Assert.Equal([1, -1], places());

        DoubleClick(lying(TalismanType.Qingsui)); // equips it in the first free slot
        Assert.Equal([1, 0], places());
        DoubleClick(worn[1]);
        Assert.Equal([-1, 0], places());
        DoubleClick(lying(TalismanType.Crit));
        User.UnlockTalisman(TalismanType.Gourd);
        DoubleClick(lying(TalismanType.Gourd)); // without a free slot it replaces the last one
        Assert.Equal([-1, 0, 1], places());

        void DoubleClick(SceneObject slot)
        {
            for (int i = 0; i < 2; i++) slot.Get<Button>()!.Clicked!();
            level.Game.Frames(60);
        }

        static IEnumerable<int> places() => User.TalismanDatas.Select(found => found.EquipIndex);
    }

    [Fact]
    public void CodexShowsWhatThePlayerHasLearned()
    {
        foreach (var (kind, times) in new[] { (EnemyType.Dummy, 3), (EnemyType.meleeWarrior, 1), (EnemyType.NPC_Juhunpan, 2) })
            for (int i = 0; i < times; i++) User.addAndJudgeEnemyData(kind);
        User.addAndJudgeFragmentStory("Draft");
        Open(souls: 0);
        ((UI_MainPanel)UIPanelManager.Instance.Get(UIPanelType.MainPanel)!).ClickButton(UI_MainPanel.MainPage.Story);
        level.Game.Frames(90);
        Assert.Equal(("草人", ""), (told("Name"), told("Hint")));
        choose("守卒");
        Assert.Equal("—— 再击败<color=#FF752A> 二 </color>次敌人获得详细信息 ——", told("Hint"));
        choose("聚魂盘");
        Assert.Equal("—— 再使用聚魂盘触发<color=#FF752A> 十八 </color>次绝世剑技获得详细信息 ——", told("Hint"));
        choose("？"); // a locked entry shows only a hint
        Assert.Equal("——击败敌人或遇见生灵后获得——", told("Hint"));

        Find("Finds").Get<Button>()!.Clicked!();
        level.Game.Frames(90);
        Assert.Equal("残谱", told("Name"));
        choose("？");
        Assert.StartsWith("——", told("Hint"));

        string told(string name) => Find(name).GetInChildren<Text>()!.Words;
        void choose(string title) => Find("Content").GetAllInChildren<Button>()
            .First(line => line.Object.GetInChildren<Text>()!.Words == title).Clicked!();
    }

    [Fact]
    public void HubPausesTheGameAndEscapeClosesIt()
    {
        Open(souls: 1);
        int beats = 0;
        bus.addListener(ID.onTurn, _ => beats++ < 0);
        bus.fireEvent(ID.onResumeMetronome);
        level.Game.Frames(600);
        Assert.Equal(0, beats);
        Assert.False(GamePlay.instance!.isInPlayState());

        level.Game.App.Input.Add(new(InputKind.KeyDown, default, Key: "Escape"));
        level.Game.Frames(5);
        Assert.False(UIPanelManager.Instance.IsOpen(UIPanelType.MainPanel));
        Assert.True(GamePlay.instance.isInPlayState());
        Assert.Equal(UIPanelType.InGame, UIPanelManager.Instance.PanelStack.First!.Value.Type);
    }
}
