namespace Vorlane;

/// The lantern. Its fires come from the border of the picture.
public sealed class Danmaku : OxHeadPart
{
    /// One for each level.
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    protected override IEnumerator<Wait> CoAttack()
    {
        yield return Wait.Frame;
        ScreenDanmakuManager.Instance.StartLevel(screenDanmakuGroupConfigs, currentActionLevel);
    }
}
