namespace Vorlane;

/// <summary>The lantern of an older twin: fires fly in from the edges of the screen.</summary>
public sealed class Danmaku : OxHeadPart
{
    // Shots of the lantern, one group for each level.
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    protected override IEnumerator<Wait> CoAttack()
    {
        yield return Wait.Frame;
        ScreenDanmakuManager.Instance.StartLevel(screenDanmakuGroupConfigs, currentActionLevel);
    }
}
