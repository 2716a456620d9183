using System.Globalization;
using static Vorlane.CommonEvent;

namespace Vorlane;

// The commands of the developer panel.
public sealed partial class UI_GMTools
{
    // The message that the game receives when another app opens it for another account.
    static readonly string OtherAccount = $"{(int)NuvaMethodNameID.LOGIN_WAKEUP}@&@"
        + new NuvaBaseRet { MethodNameId = (int)NuvaMethodNameID.LOGIN_WAKEUP, RetCode = NuvaError.LOGIN_NEED_LOGIN };

    static UserDataManager User => UserDataManager.Instance;
    static Hero? Hero => GamePlay.instance?.hero is { hasInit: true } hero ? hero : null;

    // Null on the title screen.
    PostProcessingController? PostProcessing => app.Scenes.Find<PostProcessingController>();

    static bool HasSave => UserDataManager.Valid && User.GetUserInfo() is not null;
    static void Say(string text) => App.Current.Journal.Info(text);
    static void Fire(ID id, object? data = null) => new EventHelper().fireEvent(id, data);

    void AddCommands()
    {
        AddSection("关卡");
        Add(new GMLevel(OnLevelButton));
        AddButton("打明王", () => OnLevelButton("7_FianlBossMing", 0));
        AddButton("水场景", () => OnLevelButton("4_TowerShuiMaze", 6));
        AddButton("去最新篝火", ForSave(() =>
        {
            if (!User.HasRestLevelUnlock()) return;
            Hide();
            HallSceneMain.PlayLevel(User.GetLatesdRestLevel());
        }));
        AddButton("重载关卡", AfterHiding(Level.reloadLevelButtonHandler));
        AddButton("跳转关卡", AfterHiding(static () => Fire(ID.onLevelJump)));
        AddButton("回到大厅", AfterHiding(Level.backToHallButtonHandler));
        AddButton("结束关卡", AfterHiding(static () => GamePlay.instance?.fsm?.changeState(new LevelFlow.GameOverState())));
        AddButton("巡航", AfterHiding(Level.navigateButtonClick));
        AddButton("子弹时间", AfterHiding(static () => Fire(ID.onBulletTimeBegin, 5)));
        AddButton("打开状态界面", static () => { if (GamePlay.instance is not null) UIPanelManager.Instance.Push(UIPanelType.MainPanel); });

        AddSection("主角");
        AddSwitch("免伤 开", "免伤 关", static on => GameManager.Instance.IsInvincible = on, isOn: false);
        AddSwitch("被瞄准", "不再被瞄准", static on => Fire(ID.onHeroBeAim, on), isOn: false);
        AddButton("重生", Level.heroButtonHandler);
        AddButton("持续伤害", static () => { if (Hero is { } hero) GamePlay.instance!.buffManager.AddBuff(hero, "HurtBuff", 10); });
        AddNumber("主角血量", 1000, SetHealth);
        AddNumber("增加剑流攻击力", 50, AddPower);
        AddNumber("聚魂", 500, static number =>
            { if (Hero is not null) Fire(ID.onEnemyHurt, new EnemyDamageParam(null, new(Team.playerSide, number), null)); });
        Add(new GMField("能量", "1", static edit =>
            { if (float.TryParse(edit.Text, CultureInfo.InvariantCulture, out float more)) EnergyManager.Instance?.IncreaseEnergy(more); }));
        AddButton("用能量", static () => EnergyManager.Instance?.UseEnergy());
        AddChoice("生成地剑", static () => Enum.GetNames<SwordType>()[..3], static name => DropSwords(Enum.Parse<SwordType>(name)));
        AddSwitch("双指操作 开", "双指操作 关", static on =>
            GamePlay.instance?.inputManager?.switchInputProvider(on ? InputProviderType.gestureTouch : InputProviderType.fingerTouch), isOn: false);

        AddSection("解锁");
        AddButton("增加1剑魄", ForSave(AddSwordSoul));
        AddButton("增加装备槽", ForSave(static () => User.EquipSlotNum++));
        AddChoice("法宝", static () => Enum.GetNames<TalismanType>()[1..], UnlockTalisman);
        AddButton("解锁能量槽", static () => Fire(ID.OnUnlockSwordSoul));
        AddButton("解锁聚魂盘", static () => Fire(ID.OnUnlockSoulDisk));
        AddButton("全部剑技", static () => { if (GamePlay.instance?.heroSkillManager is { HasInit: true } skills) Learn(skills); });
        foreach (var chapter in (ReadOnlySpan<ChapterType>)[ChapterType.Chapter01, ChapterType.Chapter02,
            ChapterType.Chapter03, ChapterType.Chapter04])
            AddButton($"解锁第{(int)chapter + 1}章", ForSave(() => Unlock(chapter)));
        AddButton("解锁黄泉", ForSave(static () => User.UnlockHuangQuan()));
        AddButton("第一章起步", ForSave(UI_SetTouchViewScale.OnUnlockFirstChapter));
        AddButton("黄泉起步", ForSave(UI_SetTouchViewScale.OnUnlockHuangQuan));
        AddButton("解锁所有敌人", ForSave(static () => MeetAll(static _ => 1)), "已解锁所有敌人");
        AddButton("解锁所有敌人详情", ForSave(static () => MeetAll(static enemy => enemy.UnlockDetailKillNum)), "已解锁所有敌人详情");
        AddChoice("剧情故事", static () => IdsOf(ConfigManager.Instance.ChapterStoryConfigs),
            static id => TellOne("解锁剧情故事:{0}", id, User.addAndJudgeChapterStory));
        AddChoice("碎片故事", static () => IdsOf(ConfigManager.Instance.FragmentStoryConfigs),
            static id => TellOne("解锁碎片故事:{0}", id, User.addAndJudgeFragmentStory));
        AddButton("解锁所有章节故事", ForSave(static () => TellAll("解锁所有章节故事", ConfigManager.Instance.ChapterStoryConfigs, User.addAndJudgeChapterStory)),
            "已解锁所有章节故事");
        AddButton("解锁所有碎片故事", ForSave(static () => TellAll("解锁所有碎片故事", ConfigManager.Instance.FragmentStoryConfigs, User.addAndJudgeFragmentStory)),
            "已解锁所有碎片故事");

        AddSection("存档");
        AddButton("重新读取存档", ForSave(static () => User.Load()));
        AddButton("重置剑技", ForSave(static () =>
        {
            User.ResetHeroSkillData();
            User.Save(true);
            User.Load();
        }));
        AddButton("删除存档，需要重启", ForSave(static () =>
        {
            User.ResetUserData(null);
            App.Current.Preferences.Clear();
        }));
        AddButton("删除本地存档", static () => FileHelper.DeletePersistentPath());

        AddSection("画面");
        AddSwitch("关闭背景", "显示背景", Hides<Drawable>(static drawn => IsIn(drawn, "Far") || IsDistance(drawn)));
        AddSwitch("关远景", "开远景", Hides<Drawable>(IsDistance));
        AddSwitch("关中景", "开中景", Hides<Drawable>(static drawn => IsIn(drawn, "Far")));
        AddSwitch("关近景", "开近景", Hides<Drawable>(static drawn => IsIn(drawn, "Near")));
        AddSwitch("关闭前景", "显示前景", Hides<Drawable>(static drawn => drawn.SortingLayer == SortingLayer.Of("PreBG")));
        AddSwitch("关闭地板", "显示地板", Hides<Backdrop>());
        AddSwitch("关闭特效", "显示特效", Hides<Particles>());
        AddSwitch("关倒影", "开倒影", Hides<Water>());
        AddSwitch("关雾", "开雾", static on => App.Current.Shared<SceneryParts>().Fog = on);
        AddSwitch("关背景动效", "开背景动效", new MaterialSwitch().SetOwnMaterials);
        AddSwitch("关闭ZWrite网格", "开启ZWrite网格",
            on => SpriteMeshExporter.ShowMeshes(app.Scenes.Find<BGManager>()?.Object.GetAllInChildren<SpriteMeshExporter>() ?? [], on));
        AddSwitch("关雨", "开雨", Hides<Weather>());
        AddSwitch("关天光", "开天光", static on => Fire(ID.OnTurnSkyLight, on));
        AddSwitch("隐藏主角", "显示主角", static on => Hero?.Object.GetInChildren<Figure>()!.IsHidden = !on);
        AddSwitch("隐藏界面", "显示界面", on => SetAllEnabled<Canvas>(on));
        AddSwitch("隐藏GlobalCanvas", "显示GlobalCanvas", static on => ScreenManager.Instance.LoadingPanel?.Object.GetInParents<Canvas>()?.Enabled = on);
        AddSwitch("关后效", "开后效", on => PostProcessing?.TurnPostProcess(on));
        AddSwitch("关Bloom", "开Bloom", on => PostProcessing?.TurnBloom(on));
        AddButton("遮住再揭开", AfterHiding(static () => ScreenFadeController.Instance?.StartRoutine(CoverOnce(ScreenFadeController.Instance))));
        AddSwitch("开镜头畸变", "关镜头畸变", on => PostProcessing?.TurnLensDistortion(on), isOn: false);
        AddSwitch("开动态模糊", "关动态模糊", on => PostProcessing?.TurnMotionBlur(on), isOn: false);
        AddSwitch("关暗角", "开暗角", on => PostProcessing?.TurnVignette(on));
        AddSwitch("改为720P", $"改为{app.Platform.Renderer.Height}P", static on => CameraManager.instance?.mainCamera.Lines = on ? 0 : 720);
        AddChoice("画质", static () => ["1", "2", "3", "4", "5", "6", "7", "8", "9"], static grade =>
        {
            PerformanceFit.Instance.SetQualityGrade(int.Parse(grade));
            Say("GM 设置质量成功" + grade);
        });
        AddNumber("帧率", 60, static number => TimeManager.instance?.FrameRate = number);

        AddSection("制作");
        AddButton("装饰地边", sides.Toggle);
        AddButton("统一云材质", SetMaterialEditor.SetScene);
        AddButton("拉伸云层", changeParam.SetScene);
        AddChoice("镜头范围", static () => [.. Enum.GetNames<ScreenType>(), nameof(DrawPolicy.biggestArea), nameof(DrawPolicy.none)], boxes =>
        {
            DrawBoxTrail.Show(boxes);
            overlay.ShowsColliders = boxes != nameof(DrawPolicy.none);
        });
        AddButton("碰撞矩阵", collisions.Toggle);

        AddSection("观察");
        Add(new GMButton("显示FPS", "关闭FPS", () => overlay.ShowsNumbers = !overlay.ShowsNumbers) { IsOn = () => overlay.ShowsNumbers });
        Add(new GMButton("显示轮廓", "关闭轮廓", () => overlay.ShowsColliders = !overlay.ShowsColliders) { IsOn = () => overlay.ShowsColliders });
        AddSwitch("显示性能配置", "关闭性能配置", on => isShowingPerformanceFit = on, isOn: false);
        AddSwitch("分析 Overdraw （会影响FPS）", "关闭overdraw分析", on => app.Scenes.Find<Overdraw>()?.setOpenClose(on), isOn: false);
        Add(new GMButton("显示日志", "关闭日志", AfterHiding(log.Toggle)) { IsOn = () => log.IsShowing });
        AddButton("发送日志", SendLog);
        AddButton("查看角色", AfterHiding(inspector.Toggle));
        AddChoice("旧音效", static () => Enum.GetNames<SoundEvent>(), static name =>
        {
            if (SoundAssetManager.Instance.GetAudioClick(Enum.Parse<SoundEvent>(name)) is { } heard) SoundController.Instance.PlaySpecialAMB(heard);
        });
        AddButton("卸载声音", static () => SoundController.Instance.StartRoutine(SoundController.CoUnloadBanks()));
        AddButton("Clear & GC", ClearAndCollect);
        AddButton("探针", TurnProbes);

        AddSection("外部");
        AddButton("后端登录", AfterHiding(static () => UIPanelManager.Instance?.Push(UIPanelType.GMTool)));
        AddButton("测试防沉迷", KorraController.TestOskelInstruction);
        AddButton("读取云存档失败", static () => KorraController.Instance.StartRoutine(KorraController.Instance.DelayOnLoadRemoteData()));
        AddButton("其他账号唤起", () => app.Messages.Send(nameof(NuvaMessageCenter), nameof(NuvaMessageCenter.OnWakeLogin), OtherAccount));
        AddSwitch("插上耳机", "拔下耳机", static on => HeadsetDetection.Instance.HandleHeadphoneConnectionChange(on), isOn: false);
    }

    // Runs the command only if a save is loaded.
    static Action ForSave(Action command) => () =>
    {
        if (HasSave) command();
    };

    // For commands whose effect is visible only while the level runs.
    Action AfterHiding(Action command) => () =>
    {
        Hide();
        command();
    };

    static IEnumerator<Wait> CoverOnce(ScreenFadeController fade)
    {
        yield return fade.StartRoutine(fade.FadeInN(1));
        yield return fade.StartRoutine(fade.FadeOutN(1));
    }

    // Writes the log file first, so that the mail contains the latest messages.
    static void SendLog()
    {
        YelvikDebug.Save();
        SceneMail.SendEmail(YelvikDebug.LogFilePath);
    }

    /// <summary>
    /// Frees memory: destroys closed panels, lets unused images be replaced, and runs the garbage collector. Also destroys
    /// background objects that are out of view, which only come back when the next level begins.
    /// </summary>
    internal static void ClearAndCollect()
    {
        UIPanelManager.Instance?.CleanAllPanelRes();
        App.Current.Scenes.Find<BGLoader>()?.UnloadBGObjects();
        App.Current.Graphics.Atlas.MarkAllUnused();
        Say("Clear & GC");
        GC.Collect();
    }

    // ---- the save

    static void AddSwordSoul()
    {
        int before = User.TotalSoul;
        User.AddSwordSoul();
        if (User.TotalSoul > before) Say("增加剑魄成功");
    }

    static void Unlock(ChapterType chapter)
    {
        User.UnlockFirstChapter(chapter, isFinish: true);
        User.Save(true);
    }

    static void MeetAll(Func<EnemyConfig, int> times)
    {
        var killCounts = User.GetUserInfo()!.KillEnemyNumDic;
        foreach (var enemy in ConfigManager.Instance.EnemyConfigs ?? [])
            killCounts[enemy.EnemyType.ToString()] = killCounts.GetValueOrDefault(enemy.EnemyType.ToString()) + times(enemy);
    }

    static string[] IdsOf(StoryConfig[]? stories) => [.. (stories ?? []).Select(static story => story.ID)];

    static void TellOne(string success, string id, Func<string, UserDataManager.GainType> unlock)
    {
        if (HasSave && unlock(id) == UserDataManager.GainType.gain) Say(StringHelper.Format(success, id));
    }

    static void TellAll(string success, StoryConfig[]? stories, Func<string, UserDataManager.GainType> unlock)
    {
        foreach (string id in IdsOf(stories)) unlock(id);
        User.Save(true);
        Say(success);
    }

    static void UnlockTalisman(string name)
    {
        if (!HasSave) return;
        User.UnlockTalisman(Enum.Parse<TalismanType>(name));
        Say(StringHelper.Format("GM 解锁法宝{0}成功", name));
    }

    // ---- the hero

    static void SetHealth(int number)
    {
        if (Hero is not { } hero) return;
        hero.ReInitHealthEditor(number);
        if (number <= 0) hero.doDie();
        Say("修改血量成功");
    }

    // Adds to what was added before. The tables aren't changed.
    static void AddPower(int more)
    {
        if (GamePlay.instance?.heroSkillManager?.curSkill is not SwordStream stream) return;
        var data = stream.StreamData.Copy();
        (data.damage, data.shootDamage) = (data.damage + more, data.shootDamage + more);
        stream.SetSkillData(data);
        Say("增加轻剑攻击力");
    }

    // Raises all skills to their highest levels, fills the soul disk, and gives energy as in a fight.
    static void Learn(HeroSkillManager skills)
    {
        foreach (var (type, data) in skills.HeroSkillDataDic)
            for (int i = 0; i < data.SkillItemInfos.Length; i++)
                data.SkillItemInfos[i] = new() { IsUnlock = true,
                    SwordSoulNum = ConfigManager.Instance.GetSkillConfig(type)!.SkillLevelConfigs[i].UpgradeSwordSoulNum };
        User.SwordSoul = 1;
        User.SetSoulDiskActive();
        skills.CurrentAccumulateDamage = ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
        Fire(ID.OnUnlockSwordSoul);
        Fire(ID.OnUnlockSoulDisk);
        Fire(ID.OnSwordSoulChanged, HeroSkillType.lightSwordStream);
        Fire(ID.OnEnergyEnable, new EnergyParam(true, ExpEnergyNum: 9));
    }

    static void DropSwords(SwordType type)
    {
        if (GamePlay.instance is not { } level || CameraManager.instance?.mainCamera.View is not { } seen) return;
        level.swordManager.GenerateGroundSword(type, level.terrainBlockManager.getAllTerrainBlocks(), 5, seen.X, seen.Max.X);
    }

    // ---- the picture

    static bool IsIn(Drawable drawn, string layer) => drawn.Object.Layer == App.Current.Layers.GetOrAdd(layer);

    // Returns a command that hides drawables, which are still updated, and shows the same ones again, wherever they are by then.
    Action<bool> Hides<T>(Predicate<T>? fits = null) where T : Drawable
    {
        List<T> hidden = [];
        return on =>
        {
            if (!on)
            {
                hidden.Clear();
                app.Scenes.FindAll(hidden);
                if (fits is not null) hidden.RemoveAll(component => !fits(component));
            }
            foreach (var component in hidden) component.IsHidden = !on;
        };
    }

    SceneObject? probes;

    // Spawns the probes where the hero stands, or removes them.
    void TurnProbes()
    {
        if (probes.Exists()) probes.Destroy();
        else if (Hero is { } hero)
        {
            Hide();
            probes = new Prefab("probes").Spawn(position: hero.Object.Position);
        }
    }

    /// <summary>Shows or hides the distant landscape of the background.</summary>
    internal static void ShowLandscape(bool shown)
    {
        SetAllEnabled<Drawable>(shown, IsDistance);
        App.Current.Find<LayerRenderMgr>()?.RedrawBackground();
    }

    static bool IsDistance(Drawable drawn) => drawn.Object.Name == "Distance" && drawn.SortingLayer == SortingLayer.Of("BG");

    /// <summary>Enables or disables all components of this type on active objects, or only those for which fits returns true.</summary>
    internal static void SetAllEnabled<T>(bool enabled, Predicate<T>? fits = null) where T : Component
    {
        List<T> found = [];
        App.Current.Scenes.FindAll(found);
        foreach (var component in found)
            if (fits?.Invoke(component) != false) component.Enabled = enabled;
    }
}
