namespace Vorlane;

/// <summary>Shows short hints that disappear by themselves. A new hint replaces the one before.</summary>
public sealed class UITipsManager : SceneSingleton<UITipsManager>
{
    const float UsualDuration = 1.5f;

    [Authored] readonly SceneObject _TipsRoot = null!;
    [Authored] readonly Prefab<UITipsItem>? _TipsPrefab;

    UITipsItem? item;
    Routine? coShowUiTips;

    /// <summary>
    /// Shows a hint as a child of tipsRoot, or at its usual place if that is null. duration: seconds that it stays, also while
    /// the game is paused; 0 stands for 1.5.
    /// </summary>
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
