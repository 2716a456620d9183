namespace Vorlane;

/// A copy of an effect within a chain of them. Once it is gone, nothing follows it.
readonly struct EffectCopy
{
    readonly VFXActor? made;

    public EffectCopy(Template<VFXActor> look, SceneObject root, Vector3 at = default)
    {
        made = look.Spawn(root, at);
        made.init();
        made.playLoop(0, null, autoDispose: false);
    }

    /// Another one at the same place.
    public EffectCopy with(Template<VFXActor> next) => made.Exists() ? new(next, made.Object.Parent!, made.Object.LocalPosition) : default;

    public EffectCopy turnInto(Template<VFXActor> next)
    {
        var follower = with(next);
        end();
        return follower;
    }

    public void moveBy(Vector2 way, float seconds) => made?.Object.MoveBy(way, seconds).Ease(Ease.OutCubic);

    public void end() => made?.dispose();
}
