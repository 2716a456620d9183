namespace Vorlane;

/// <summary>
/// The lantern of one of two twin bosses, in their older version: lets fires fly in from the edges of the screen. Only the Old…
/// scenes use this version.
/// </summary>
public sealed class Danmaku : OxHeadPart
{
    // Shots of the lantern, one group for each level.
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    /// <summary>Routine that starts the fires, in the variant that the boss has ordered. The fires fly on after the routine has ended.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        yield return Wait.Frame;
        ScreenDanmakuManager.Instance.FireGroup(screenDanmakuGroupConfigs, currentActionLevel);
    }
}
