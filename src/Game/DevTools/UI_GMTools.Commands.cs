using System.Globalization;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// What developers can do to the running game.
public sealed partial class UI_GMTools
{
    /// As another app would open the game.
    static readonly string OtherAccount = $"{(int)NuvaMethodNameID.LOGIN_WAKEUP}@&@"
        + new NuvaBaseRet { MethodNameId = (int)NuvaMethodNameID.LOGIN_WAKEUP, RetCode = NuvaError.LOGIN_NEED_LOGIN };

    static UserDataManager User => UserDataManager.Instance;
    static Hero? Hero => GamePlay.instance?.hero is { hasInit: true } hero ? hero : null;

    /// The title has none.
    PostProcessingController? Picture => app.Scenes.Find<PostProcessingController>();

    static bool HasSave => UserDataManager.Valid && User.GetUserInfo() is not null;
    static void Say(string text) => App.Current.Journal.Info(text);
    static void Fire(ID id, object? data = null) => new EventHelper().fireEvent(id, data);

    void AddCommands()
    {
        AddSwitch("免伤 开", "免伤 关", static on => GameManager.Instance.IsInvincible = on, isOn: false);
        AddButton("重生", static () => Hero?.setRespawn(Hero.Object.Position));
        AddButton("持续伤害", static () => { if (Hero is { } hero) GamePlay.instance!.buffManager.AddBuff(hero, "HurtBuff", 10); });
        AddButton("重载关卡", () => Leave(ExitGameReason.ReloadScene));
        AddButton("回到大厅", () => Leave(ExitGameReason.PlayerLeave));
        AddButton("打开状态界面", static () => { if (GamePlay.instance is not null) UIPanelManager.Instance.Push(UIPanelType.MainPanel); });

        AddButton("增加1剑魄", ForSave(AddSwordSoul));
        AddButton("增加装备槽", ForSave(static () => User.EquipSlotNum++));
        AddButton("解锁能量槽", static () => Fire(ID.OnUnlockSwordSoul));
        AddButton("解锁聚魂盘", static () => Fire(ID.OnUnlockSoulDisk));
        AddButton("全部剑技", static () => { if (GamePlay.instance?.heroSkillManager is { HasInit: true } skills) Learn(skills); });

        foreach (var chapter in (ReadOnlySpan<ChapterType>)[ChapterType.Chapter01, ChapterType.Chapter02, ChapterType.Chapter03, ChapterType.Chapter04])
            AddButton($"解锁第{(int)chapter + 1}章", ForSave(() => Unlock(chapter)));
        AddButton("解锁黄泉", ForSave(static () => User.UnlockHuangQuan()));

        AddButton("解锁所有敌人", ForSave(static () => MeetAll(static _ => 1)), "已解锁所有敌人");
        AddButton("解锁所有敌人详情", ForSave(static () => MeetAll(static enemy => enemy.UnlockDetailKillNum)), "已解锁所有敌人详情");
        AddButton("解锁所有章节故事", ForSave(static () => Tell(ConfigManager.Instance.ChapterStoryConfigs, static id => User.addAndJudgeChapterStory(id))), "已解锁所有章节故事");
        AddButton("解锁所有碎片故事", ForSave(static () => Tell(ConfigManager.Instance.FragmentStoryConfigs, static id => User.addAndJudgeFragmentStory(id))), "已解锁所有碎片故事");
        AddButton("删除存档，需要重启", ForSave(static () =>
        {
            User.ResetUserData(null);
            App.Current.Preferences.Clear();
        }));

        AddSwitch("关闭背景", "显示背景", TurnDistance);
        AddSwitch("关闭前景", "显示前景", on => Turn<Drawable>(on, static drawn => drawn.SortingLayer == SortingLayer.PreBG));
        AddSwitch("关闭地板", "显示地板", on => Turn<Backdrop>(on));
        AddSwitch("关闭特效", "显示特效", on => Turn<Particles>(on));
        AddSwitch("关倒影", "开倒影", on => Turn<Water>(on));

        AddSwitch("关雨", "开雨", on => Turn<Weather>(on));
        AddSwitch("关天光", "开天光", static on => Fire(ID.OnTurnSkyLight, on));
        AddSwitch("隐藏主角", "显示主角", static on => Hero?.Object.GetBelow<Figure>()!.Enabled = on);
        AddSwitch("隐藏界面", "显示界面", on => Turn<Canvas>(on));
        AddSwitch("关后效", "开后效", on => Picture?.TurnPostProcess(on));

        AddSwitch("关Bloom", "开Bloom", on => Picture?.TurnBloom(on));
        AddSwitch("开镜头畸变", "关镜头畸变", on => Picture?.TurnLensDistortion(on), isOn: false);
        AddSwitch("开动态模糊", "关动态模糊", on => Picture?.TurnMotionBlur(on), isOn: false);
        AddSwitch("关暗角", "开暗角", on => Picture?.TurnVignette(on));
        AddSwitch("改为720P", "改为原分辨率", static on => CameraManager.instance?.mainCamera.Lines = on ? 0 : 720);
        AddButton("显示性能", overlay.Turn);

        AddButton("测试防沉迷", KorraController.TestOskelInstruction);
        AddButton("读取云存档失败", static () => KorraController.Instance.StartRoutine(KorraController.Instance.DelayOnLoadRemoteData()));
        AddButton("其他账号唤起", () => app.Messages.Send(nameof(NuvaMessageCenter), nameof(NuvaMessageCenter.OnWakeLogin), OtherAccount));
        AddButton("巡航", () => Cruise(1));
        AddButton("巡航回退", () => Cruise(-1));
        AddButton("显示日志", log.Turn);
        AddButton("查看角色", inspector.Turn);
        AddButton("Clear & GC", ClearAndCollect);
        AddButton("探针", TurnProbes);

        AddButton("发送日志", SendLog);
        AddButton("后端登录", static () => UserManager.Instance.Login(ServiceConfig.Current.BackendUID, ServiceConfig.Current.BackendPassword));
        AddButton("后端登出", static () => UserManager.Instance.Logout());
        AddButton("读取后端进度", static () => HttpMessage.Instance.SendLoadLevelData());
        AddButton("重新读取存档", ForSave(static () => User.Load()));
        AddButton("删除本地存档", static () => FileHelper.DeletePersistentPath());
        AddButton("重置剑技", ForSave(static () =>
        {
            User.ResetHeroSkillData();
            User.Save(true);
            User.Load();
        }));
        AddButton("去最新篝火", ForSave(() =>
        {
            if (!User.HasRestLevelUnlock()) return;
            Hide();
            HallSceneMain.GoTo(User.GetLatesdRestLevel());
        }));
        AddButton("结束关卡", () =>
        {
            Hide();
            GamePlay.instance?.fsm?.changeState(new LevelFlow.GameOverState());
        });
        AddButton("子弹时间", () =>
        {
            Hide();
            Fire(ID.onBulletTimeBegin, 5);
        });
        AddSwitch("双指操作 开", "双指操作 关", static on => GamePlay.instance?.inputManager?.switchInputProvider(on ? InputProviderType.gestureTouch : InputProviderType.fingerTouch), isOn: false);
        AddButton("碰撞矩阵", collisions.Turn);
        AddButton("装饰地边", sides.Turn);
        AddButton("统一云材质", SetMaterialEditor.SetScene);
        AddSwitch("插上耳机", "拔下耳机", static on => HeadsetDetection.Instance.HandleHeadphoneConnectionChange(on), isOn: false);
        AddButton("卸载声音", static () => SoundController.Instance.StartRoutine(SoundController.CoUnloadBanks()));
        AddSwitch("分析 Overdraw （会影响FPS）", "关闭overdraw分析", on => app.Scenes.Find<Overdraw>()?.setOpenClose(on), isOn: false);
    }

    void AddChoices()
    {
        choices.Add(new("主角血量", static () => ["500", "1000", "5000", "1"], static number => Hero?.ReInitHealthEditor(int.Parse(number))));
        choices.Add(new("增加剑流攻击力", static () => ["10", "50", "200"], static number => AddPower(int.Parse(number))));
        choices.Add(new("生成地剑", static () => Enum.GetNames<SwordType>()[..3], static name => DropSwords(Enum.Parse<SwordType>(name))));
        choices.Add(new("旧音效", static () => Enum.GetNames<SoundEvent>(), static name =>
        {
            if (SoundAssetManager.Instance.GetAudioClick(Enum.Parse<SoundEvent>(name)) is { } heard) SoundController.Instance.PlaySpecialAMB(heard);
        }));
        choices.Add(new("聚魂", static () => ["100", "500", "2000"], static number => Fire(ID.onEnemyHurt, new EnemyDamageParam(null, new(Team.playerSide, int.Parse(number)), null))));
        choices.Add(new("能量", static () => ["1", "3", "0.5", "用"], static amount =>
        {
            if (EnergyManager.Instance is not { } energy) return;
            if (float.TryParse(amount, CultureInfo.InvariantCulture, out float more)) energy.IncreaseEnergy(more);
            else energy.UseEnergy();
        }));
        choices.Add(new("法宝", static () => Enum.GetNames<TalismanType>()[1..], static name => { if (HasSave) User.UnlockTalisman(Enum.Parse<TalismanType>(name)); }));
        choices.Add(new("后端进度", static () => ["1", "2", "3", "4", "5", "6", "7", "8", "9"], static level => UserManager.Instance.UpdateLevelProgress(int.Parse(level))));
        choices.Add(new("镜头范围 (F3)", static () => [.. Enum.GetNames<ScreenType>(), nameof(DrawPolicy.biggestArea), nameof(DrawPolicy.none)], DrawBoxTrail.Show));
        choices.Add(new("帧率", static () => ["30", "60", "0"], static number => TimeManager.instance?.FrameRate = int.Parse(number)));
        choices.Add(new("画质", static () => ["1", "2", "3", "4", "5", "6", "7", "8", "9"], static grade => PerformanceFit.Instance.SetQualityGrade(int.Parse(grade))));
    }

    static Action ForSave(Action command) => () =>
    {
        if (HasSave) command();
    };

    void Leave(ExitGameReason reason)
    {
        Hide();
        Fire(ID.onExitGame, reason);
    }

    /// With all that was said up to now.
    static void SendLog()
    {
        YelvikDebug.Save();
        SceneMail.SendEmail(YelvikDebug.LogFilePath);
    }

    internal static void ClearAndCollect()
    {
        UIPanelManager.Instance?.CleanAllPanelRes();
        App.Current.Scenes.Find<BGLoader>()?.UnloadBGObjects();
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
        var met = User.GetUserInfo()!.KillEnemyNumDic;
        foreach (var enemy in ConfigManager.Instance.EnemyConfigs ?? [])
            met[enemy.EnemyType.ToString()] = met.GetValueOrDefault(enemy.EnemyType.ToString()) + times(enemy);
    }

    static void Tell(StoryConfig[]? stories, Action<string> unlock)
    {
        foreach (var story in stories ?? []) unlock(story.ID);
        User.Save(true);
    }

    // ---- the hero

    /// Each time on top of what was added before; the tables stay as they are.
    static void AddPower(int more)
    {
        if (GamePlay.instance?.heroSkillManager?.curSkill is not SwordStream stream) return;
        var data = stream.StreamData.Copy();
        (data.damage, data.shootDamage) = (data.damage + more, data.shootDamage + more);
        stream.SetSkillData(data);
    }

    /// All skills at their highest levels, with a full soul disk and all energy, as in a fight.
    static void Learn(HeroSkillManager skills)
    {
        foreach (var (type, data) in skills.HeroSkillDataDic)
            for (int i = 0; i < data.SkillItemInfos.Length; i++)
                data.SkillItemInfos[i] = new() { IsUnlock = true, SwordSoulNum = ConfigManager.Instance.GetSkillConfig(type)!.SkillLevelConfigs[i].UpgradeSwordSoulNum };
        User.SwordSoul = 1;
        User.SetSoulDiskActive();
        skills.CurrentAccumulateDamage = ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
        Fire(ID.OnUnlockSwordSoul);
        Fire(ID.OnUnlockSoulDisk);
        Fire(ID.OnSwordSoulChanged, HeroSkillType.lightSwordStream);
        Fire(ID.OnEnergyEnable, new EnergyParam(true, ExpEnergyNum: 9));
    }

    Vector2 lastStop;

    /// To the next (1) or the last (-1) place where the script leads her. No beat passes from then on.
    void Cruise(int step)
    {
        if (GamePlay.instance is not { } level || Hero is null || level.levelManager.getLevelTasks() is not { } tasks) return;
        var stops = tasks.OfType<HeroReachPosTask>().Select(static task => task.Destination.Place).ToList();
        int next = stops.IndexOf(lastStop) + step;
        if (next < 0 || next >= stops.Count) return;
        lastStop = stops[next];
        level.metronome.pause();
        Fire(ID.onHeroMoveReq, new HeroMoveRequest(lastStop));
    }

    static void DropSwords(SwordType type)
    {
        if (GamePlay.instance is not { } level || CameraManager.instance?.mainCamera.View is not { } seen) return;
        level.swordManager.GenerateGroundSword(type, level.terrainBlockManager.getAllTerrainBlocks(), 5, seen.X, seen.High.X);
    }

    // ---- the picture

    SceneObject? probes;

    /// Where she stands.
    void TurnProbes()
    {
        if (probes.Exists()) probes.Destroy();
        else if (Hero is { } hero)
        {
            Hide();
            probes = new Template("probes").Spawn(at: hero.Object.Position);
        }
    }

    internal static void TurnDistance(bool on) => Turn<Drawable>(on, static drawn => drawn is { SortingLayer: SortingLayer.BG, Object.Name: "Distance" });

    internal static void Turn<T>(bool on, Predicate<T>? fits = null) where T : Component
    {
        List<T> found = [];
        App.Current.Scenes.FindAll(found);
        foreach (var one in found)
            if (fits?.Invoke(one) != false) one.Enabled = on;
    }
}
