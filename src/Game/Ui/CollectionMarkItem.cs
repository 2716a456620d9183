namespace Vorlane;

/// A drop of ink that stays in the corner of the picture for something the player has gained, until a fire takes it back.
public sealed class CollectionMarkItem : Component
{
    const string COLLECT_MARK_ITEM_ANI = "CollectMarkItemAni";

    [Authored] readonly KeyframePlayer _Animation = null!;
    [Authored] readonly Text sign = null!;

    /// What moves within the place that the corner gives to the mark.
    [Authored] readonly SceneObject drop = null!;

    bool isOnItsWayBack;

    /// Whoever opens the book at the fire meanwhile stops its clip, and it would stay for good.
    protected override void OnDisabled()
    {
        if (isOnItsWayBack) Object.Destroy();
    }

    public void show()
    {
        Object.Active = true;
        _Animation.Play(COLLECT_MARK_ITEM_ANI);
    }

    /// From where the gain was shown. It bears the first character of its name.
    public void comeFrom(Vector2 place, string name)
    {
        const float duration = .9f;
        sign.Words = name[..Math.Min(name.Length, 1)];
        drop.Position2D = place;
        drop.MoveLocalTo(default, duration).Ease(Ease.InOutCubic);
    }

    /// Flies there, also if that moves, and is gone once its clip has run backwards. Gives the length of that.
    public float disAppear(SceneObject destination, float duration)
    {
        isOnItsWayBack = true;
        _Animation.Ended += _ =>
        {
            if (_Animation.Speed < 0) Object.Destroy();
        };
        Object.SetParent(destination);
        Object.MoveLocalTo(default, duration).Ease(Ease.InOutCubic).OnComplete(() => _Animation.Play(COLLECT_MARK_ITEM_ANI, -1));
        return _Animation.LengthOf(COLLECT_MARK_ITEM_ANI);
    }
}
