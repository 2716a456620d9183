namespace Vorlane;

/// Short words that come and go by themselves. There is never more than one: new ones take its place.
public sealed class UITipsManager : SceneSingleton<UITipsManager>
{
    const float UsualDuration = 1.5f;

    [Authored] readonly SceneObject _TipsRoot = null!;
    [Authored] readonly Template<UITipsItem>? _TipsPrefab;

    UITipsItem? item;
    Routine? coShowUiTips;

    /// duration: in real seconds; 0 stands for the usual time.
    public void ShowUITips(string tipsContent, SceneObject? tipsRoot = null, float duration = 0)
    {
        item ??= _TipsPrefab?.Spawn(_TipsRoot);
        if (item is null) return;
        coShowUiTips?.Stop();
        item.Object.SetParent(tipsRoot ?? _TipsRoot, keepWorldTransform: false);
        item.Object.SetAsLastSibling();
        item.SetText(tipsContent);
        coShowUiTips = StartRoutine(show(item.Object, duration == 0 ? UsualDuration : duration));
    }

    static IEnumerator<Wait> show(SceneObject item, float duration)
    {
        item.Active = true;
        yield return Wait.UnscaledSeconds(duration);
        item.Active = false;
    }
}
