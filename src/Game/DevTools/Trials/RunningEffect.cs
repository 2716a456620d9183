namespace Vorlane;

/// <summary>A running visual effect that can start another one, or be replaced by it. If it has already ended, it starts none.</summary>
readonly struct RunningEffect
{
    readonly VFXActor? made;

    public RunningEffect(Prefab<VFXActor> look, SceneObject root, Vector3 at = default)
    {
        made = look.Spawn(root, at);
        made.init();
        made.playLoop(0, null, autoDispose: false);
    }

    /// <summary>Starts another effect at the same position and returns it, unless this one has already ended. This effect goes on.</summary>
    public RunningEffect startAlso(Prefab<VFXActor> next) => made.Exists() ? new(next, made.Object.Parent!, made.Object.LocalPosition) : default;

    /// <summary>Ends this effect, starts another one at the same position and returns that. Starts none if this one had already ended.</summary>
    public RunningEffect replaceBy(Prefab<VFXActor> next)
    {
        var follower = startAlso(next);
        end();
        return follower;
    }

    /// <summary>Moves the effect by an offset within some seconds, slowing down towards the end.</summary>
    public void moveBy(Vector2 offset, float seconds) => made?.Object.MoveBy(offset, seconds).Ease(Ease.OutCubic);

    /// <summary>Ends the effect.</summary>
    public void end() => made?.dispose();
}
