namespace Vorlane;

/// <summary>A visual effect that a developers' test has started.</summary>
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
    /// Starts another effect at the position of this one, and returns the new one. This effect goes on. If it has already ended,
    /// starts nothing and returns an empty effect, whose methods do nothing.
    /// </summary>
    public RunningEffect startAlso(Prefab<VFXActor> effect) => made.Exists() ? new(effect, made.Object.Parent!, made.Object.LocalPosition) : default;

    /// <summary>
    /// Ends this effect, starts another one at its position, and returns the new one. If this effect had already ended, starts
    /// nothing and returns an empty effect, whose methods do nothing.
    /// </summary>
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
