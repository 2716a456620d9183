namespace Vorlane;

/// <summary>
/// A mark in the corner of the screen for something that the player has gained, such as a talisman. Looks like a drop of ink, and
/// stays until he rests at a campfire.
/// </summary>
public sealed class CollectionMarkItem : Component
{
    const string COLLECT_MARK_ITEM_ANI = "CollectMarkItemAni";

    [Authored] readonly KeyframePlayer _Animation = null!;
    [Authored] readonly Text sign = null!;

    /// <summary>The part that moves, within the position that the layout gives to the mark.</summary>
    [Authored] readonly SceneObject drop = null!;

    bool isReturning;

    /// <summary>
    /// Called when the mark is hidden, for example because a panel opens. If the mark is flying back to the campfire, destroys it
    /// now, because its animation stops and can't do that any more.
    /// </summary>
    protected override void OnDisabled()
    {
        if (isReturning) Object.Destroy();
    }

    /// <summary>Makes the mark visible and plays the animation with which it appears.</summary>
    public void show()
    {
        Object.Active = true;
        _Animation.Play(COLLECT_MARK_ITEM_ANI);
    }

    /// <summary>
    /// Writes the first character of name on the mark, and moves the mark from start, a world position, to its place in the
    /// corner within .9 seconds.
    /// </summary>
    public void flyFrom(Vector2 start, string name)
    {
        const float duration = .9f;
        sign.Words = name[..Math.Min(name.Length, 1)];
        drop.Position2D = start;
        drop.MoveLocalTo(default, duration).Ease(Ease.InOutCubic);
    }

    /// <summary>
    /// Moves the mark to the destination within duration seconds. There the mark disappears and is destroyed. Returns how many
    /// seconds it takes to disappear after the move.
    /// </summary>
    public float disAppear(SceneObject destination, float duration)
    {
        isReturning = true;
        _Animation.Ended += _ =>
        {
            if (_Animation.Speed < 0) Object.Destroy();
        };
        Object.SetParent(destination);
        Object.MoveLocalTo(default, duration).Ease(Ease.InOutCubic).OnComplete(() => _Animation.Play(COLLECT_MARK_ITEM_ANI, -1));
        return _Animation.LengthOf(COLLECT_MARK_ITEM_ANI);
    }
}
