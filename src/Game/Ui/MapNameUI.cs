namespace Vorlane;

/// Says where the hero has come to.
public sealed class MapNameUI : Component
{
    [Authored] readonly Text mapNameText = null!;
    [Authored] readonly KeyframePlayer animation = null!;

    public void play(float delay)
    {
        Object.Active = true;
        animation.Play();
        animation.IsPaused = true; // at its beginning nothing is seen yet
        StartRoutine(showName(delay));
    }

    IEnumerator<Wait> showName(float delay)
    {
        yield return Wait.Seconds(delay);
        string extra = GamePlay.instance?.levelManager.CurrentLevelData?.getExtraLevelName() ?? "";
        mapNameText.Words = (ConfigManager.Instance.CurrentScene?.ShownName ?? UIResourceManager.Text.UnknownPlace) + extra;
        animation.IsPaused = false;
        yield return Wait.Until(() => !animation.IsPlaying);
        Object.Active = false;
    }
}
