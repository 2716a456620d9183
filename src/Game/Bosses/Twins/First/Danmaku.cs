namespace Vorlane;

/// <summary>The lantern of a twin in the older version of these bosses: fires fly in from the edges of the screen.</summary>
public sealed class Danmaku : OxHeadPart
{
    // Shots of the lantern, one group for each level.
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    /// <summary>Routine that starts the fires of the ordered level. They fly on after it has ended.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        yield return Wait.Frame;
        ScreenDanmakuManager.Instance.FireGroup(screenDanmakuGroupConfigs, currentActionLevel);
    }
}
