using static Vorlane.CommonEvent;

namespace Vorlane;

/// F4 lets developers slow play down, try all skills, see what the services may say, and go to any scene.
public sealed class Workbench(App app)
{
    static readonly float[] speeds = [0, .1f, .25f, .5f, 1, 2];

    /// As another app would open the game.
    static readonly string OtherAccount = new NuvaBaseRet { MethodNameId = (int)NuvaMethodNameID.LOGIN_WAKEUP, RetCode = NuvaError.LOGIN_NEED_LOGIN }.ToString();

    string[] scenes = [];
    bool isOpen;

    /// After each logic frame.
    public void Frame()
    {
        if (app.Input.WentDown("F4")) isOpen = !isOpen;
        if (!isOpen) return;
        if (scenes.Length == 0) scenes = [.. app.Content.Folder.Keys.Where(key => key.StartsWith("scenes/") && key.Count(c => c == '/') == 1).Select(key => key["scenes/".Length..])];
        var tools = app.Tools;
        using (tools.Area(1420, 60, 440))
        {
            tools.Label($"speed {app.Clock.Scale:0.##}");
            using (tools.Row())
                foreach (float speed in speeds)
                    if (tools.Button($"{speed:0.##}")) app.Clock.Scale = speed;
            if (GamePlay.instance?.heroSkillManager is { HasInit: true } skills && tools.Button("all skills", 440)) Learn(skills);
            if (tools.Button("notices (I)", 440) || app.Input.WentDown("I")) KorraController.TestOskelInstruction();
            if (tools.Button("another account", 440)) NuvaMessageCenter.OnNuvaRet((int)NuvaMethodNameID.LOGIN_WAKEUP, OtherAccount);
            foreach (string scene in scenes)
                if (tools.Button(scene, 440)) app.Scenes.Load(scene);
        }
    }

    /// At their highest levels, with a full soul disk and all energy, as in a fight.
    static void Learn(HeroSkillManager skills)
    {
        var (bus, user) = (new EventHelper(), UserDataManager.Instance);
        foreach (var (type, data) in skills.HeroSkillDataDic)
            for (int i = 0; i < data.SkillItemInfos.Length; i++)
                data.SkillItemInfos[i] = new() { IsUnlock = true, SwordSoulNum = ConfigManager.Instance.GetSkillConfig(type)!.SkillLevelConfigs[i].UpgradeSwordSoulNum };
        user.SwordSoul = 1;
        user.SetSoulDiskActive();
        skills.CurrentAccumulateDamage = ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
        bus.fireEvent(ID.OnUnlockSwordSoul);
        bus.fireEvent(ID.OnUnlockSoulDisk);
        bus.fireEvent(ID.OnSwordSoulChanged, HeroSkillType.lightSwordStream);
        bus.fireEvent(ID.OnEnergyEnable, new EnergyParam(true, ExpEnergyNum: 9));
    }
}
