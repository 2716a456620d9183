namespace Vorlane;

/// Says where the hero has come to.
public sealed class MapNameUI : Component
{
    static readonly Dictionary<string, string> names = new()
    {
        ["1_Guide"] = "剑墓底", ["2_NormalSword"] = "剑墓山麓", ["3_HeavySword"] = "剑墓峰", ["4_Final"] = "剑墓之穹", ["4_Final_Boss"] = "建木裂隙",
        ["1_LostRoad1"] = "黄泉渡口", ["2_LostRoad2"] = "黄泉栈道", ["2_ForestMaze"] = "城隍庙林", ["3_GhostSuburb"] = "酆都城", ["4_GhostPalace"] = "酆都廊宫",
        ["1_TowerTuCentre"] = "镇妖塔·土", ["2_TowerTuChoose"] = "镇妖塔·中枢", ["3_TowerMuFight"] = "镇妖塔·木", ["3_TowerTrans"] = "镇妖塔底",
        ["4_TowerShuiMaze"] = "镇妖塔·水", ["5_TowerHuoFly"] = "镇妖塔·火", ["6_TowerJinBossRush"] = "镇妖塔·金",
        ["1_Town"] = "荒镇·十年前", ["7_FianlBossMing"] = "幻境·天祭台",
    };

    [Authored] readonly Text mapNameText = null!;
    [Authored] readonly KeyframePlayer animation = null!;

    public void play(float delay)
    {
        Object.Active = true;
        StartRoutine(showName(delay));
    }

    IEnumerator<Wait> showName(float delay)
    {
        yield return Wait.Seconds(delay);
        string extra = GamePlay.instance?.levelManager.CurrentLevelData?.getExtraLevelName() ?? "";
        mapNameText.Words = names.GetValueOrDefault(App.Current.Scenes.Active.Name, "无名之地") + extra;
        animation.Play();
        yield return Wait.Until(() => !animation.IsPlaying);
        Object.Active = false;
    }
}
