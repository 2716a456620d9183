namespace Vorlane;

/// Sword souls on their way over the page of skills, under the finger or by themselves, and the words when one is refused.
public sealed class SkillPanelHelper : SceneSingleton<SkillPanelHelper>
{
    const float TipTime = 1;

    [Authored] readonly ObjectPooler _DragObjectPool = null!, _FlyObjectPool = null!;
    [Authored] readonly SceneObject _DragEffectParent = null!;

    [Authored] readonly SceneObject _SoulNotEnoughTips = null!;
    [Authored] readonly Text _TipsText = null!;

    /// Where souls come from and go to.
    [Authored] readonly SceneObject _SoulButton = null!;
    [Authored] readonly float _FlyDuration = .5f;

    // ---- souls

    public SceneObject GetDragObject() => take(_DragObjectPool);
    public void ReturnDragObjectToPool(SceneObject soul) => giveBack(soul, _DragObjectPool);

    public void SoulFlyToSkillItem(SceneObject end) => fly(_SoulButton.Position2D, end.Position2D);
    public void SoulFlyToSoulButton(SceneObject start) => fly(start.Position2D, _SoulButton.Position2D);

    void fly(Vector2 from, Vector2 to)
    {
        var soul = take(_FlyObjectPool);
        soul.Position2D = from;
        soul.GetInChildren<Trail>()?.Clear();
        soul.MoveTo(to, _FlyDuration).Unscaled().OnComplete(() => giveBack(soul, _FlyObjectPool));
    }

    SceneObject take(ObjectPooler pool)
    {
        var soul = pool.GetPooledObject()!;
        soul.SetParent(_DragEffectParent, keepWorldTransform: false);
        soul.Active = true;
        return soul;
    }

    void giveBack(SceneObject soul, ObjectPooler pool)
    {
        soul.Active = false;
        pool.ReturnPooledObject(soul);
    }

    // ---- words

    /// With the page, for nobody would take them away later.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        _SoulNotEnoughTips.Active = false;
    }

    public void ShowNotEnoughTips(string text)
    {
        _SoulNotEnoughTips.Active = true;
        _TipsText.Words = text;
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Error);
        StopRoutines();
        StartRoutine(hideTips());
    }

    IEnumerator<Wait> hideTips()
    {
        yield return Wait.UnscaledSeconds(TipTime);
        _SoulNotEnoughTips.Active = false;
    }
}
