namespace Vorlane;

/// <summary>A running effect in a chain of effects. If it has ended early, the next ones aren't started.</summary>
readonly struct EffectCopy
{
    readonly VFXActor? made;

    public EffectCopy(Prefab<VFXActor> look, SceneObject root, Vector3 at = default)
    {
        made = look.Spawn(root, at);
        made.init();
        made.playLoop(0, null, autoDispose: false);
    }

    /// <summary>Starts another effect at the same position.</summary>
    public EffectCopy with(Prefab<VFXActor> next) => made.Exists() ? new(next, made.Object.Parent!, made.Object.LocalPosition) : default;

    /// <summary>Replaces this effect by another one at the same position.</summary>
    public EffectCopy turnInto(Prefab<VFXActor> next)
    {
        var follower = with(next);
        end();
        return follower;
    }

    public void moveBy(Vector2 way, float seconds) => made?.Object.MoveBy(way, seconds).Ease(Ease.OutCubic);

    public void end() => made?.dispose();
}
