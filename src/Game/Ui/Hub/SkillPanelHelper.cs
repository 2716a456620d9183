namespace Vorlane;

/// <summary>Shows sword souls that are dragged or fly over the skill page, and a hint if a slot refuses one.</summary>
public sealed class SkillPanelHelper : SceneSingleton<SkillPanelHelper>
{
    const float TipTime = 1;

    [Authored] readonly ObjectPooler _DragObjectPool = null!, _FlyObjectPool = null!;
    [Authored] readonly SceneObject _DragEffectParent = null!;

    [Authored] readonly SceneObject _SoulNotEnoughTips = null!;
    [Authored] readonly Text _TipsText = null!;

    /// <summary>Where souls fly from and to.</summary>
    [Authored] readonly SceneObject _SoulButton = null!;

    /// <summary>Seconds that a flight takes.</summary>
    [Authored] readonly float _FlyDuration = .5f;

    // ---- sword souls

    /// <summary>Returns a soul that can follow the pointer, taken from a pool. Give it back with ReturnDragObjectToPool.</summary>
    public SceneObject GetDragObject() => take(_DragObjectPool);

    /// <summary>Hides a soul that GetDragObject has returned, and keeps it for the next drag.</summary>
    public void ReturnDragObjectToPool(SceneObject soul) => giveBack(soul, _DragObjectPool);

    /// <summary>Shows a soul that flies from the player's unused souls to this slot. Only an effect: no soul is spent.</summary>
    public void SoulFlyToSkillItem(SceneObject end) => fly(_SoulButton.Position2D, end.Position2D);

    /// <summary>Shows a soul that flies from this slot to the player's unused souls. Only an effect: no soul is returned.</summary>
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

    // ---- hints

    /// <summary>Hides the hint when the page is closed, because the timer that would hide it stops.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        _SoulNotEnoughTips.Active = false;
    }

    /// <summary>Shows this text for one second, with the sound for an error. Meant to say why a slot refuses a soul.</summary>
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
