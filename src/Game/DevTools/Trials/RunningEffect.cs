namespace Vorlane;

/// <summary>
/// A running visual effect of a trial. It can start another effect at its position, or be replaced by one. If it has already
/// ended, it starts none.
/// </summary>
readonly struct RunningEffect
{
    readonly VFXActor? made;

    public RunningEffect(Prefab<VFXActor> effect, SceneObject root, Vector3 position = default)
    {
        made = effect.Spawn(root, position);
        made.init();
        made.playLoop(0, null, autoDispose: false);
    }

    /// <summary>
    /// Starts another effect at the position of this one, and returns it. This effect goes on. If it has already ended, starts
    /// none.
    /// </summary>
    public RunningEffect startAlso(Prefab<VFXActor> effect) => made.Exists() ? new(effect, made.Object.Parent!, made.Object.LocalPosition) : default;

    /// <summary>Ends this effect, starts another one at its position, and returns that. If this one had already ended, starts none.</summary>
    public RunningEffect replaceBy(Prefab<VFXActor> effect)
    {
        var follower = startAlso(effect);
        end();
        return follower;
    }

    /// <summary>Moves the effect by an offset within some seconds, slowing down towards the end.</summary>
    public void moveBy(Vector2 offset, float seconds) => made?.Object.MoveBy(offset, seconds).Ease(Ease.OutCubic);

    /// <summary>Ends the effect.</summary>
    public void end() => made?.dispose();
}
