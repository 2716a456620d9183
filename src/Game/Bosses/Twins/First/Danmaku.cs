namespace Vorlane;

/// The lantern. Its fires come from the border of the picture.
public sealed class Danmaku : OxHeadPart
{
    /// One for each level.
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    protected override IEnumerator<Wait> CoAttack()
    {
        yield return Wait.Frame;
        if (_CurrentActionLevel < 0 || _CurrentActionLevel >= screenDanmakuGroupConfigs.Length) ZLog.error("技能配置错误");
        else ScreenDanmakuManager.Instance.GetDanmakuGroup().StartCount(screenDanmakuGroupConfigs[_CurrentActionLevel], ScreenDanmakuManager.Instance.ReturnDanmakuGroup);
    }
}
