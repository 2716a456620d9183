namespace Vorlane;

/// <summary>Creates the visual effects of a level and returns them to their pools. Gameplay creates effects only here.</summary>
public sealed class VFXManager : BaseActorManager, IManager
{
    // In front of all characters.
    const float Depth = -10;

    static VFXFactory factory => GamePlay.instance!.vfxFactory;

    /// <summary>Ends the manager and removes all effects.</summary>
    public override void unInit()
    {
        base.unInit();
        removeAllActor();
    }

    /// <summary>Does nothing: effects need no preparation after the level is loaded.</summary>
    public void afterLevelLoad() { }

    /// <summary>
    /// Returns an effect of this kind, or null if it has no prefab. Start the effect with playOnce or playLoop. parent: the
    /// object that the effect moves with, or null. worldPos: its position. dir: the direction in which it points, or zero if it
    /// has none.
    /// </summary>
    public VFXActor? generateVFX(VFXType type, SceneObject? parent, Vector3 worldPos, Vector2 dir)
    {
        if (factory.getObject(factory.kindWithPrefab(type), parent, worldPos with { Z = Depth }, isLocalPos: false) is not { } effect)
        {
            ZLog.error(StringHelper.Format("VFXManager.generateVFX {0} fail!", type));
            return null;
        }
        if (dir != default) effect.Object.Right = dir;
        addActor(effect);
        effect.Rotate(dir);
        return effect;
    }

    /// <summary>Returns the effect to its pool.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        var effect = (VFXActor)actor;
        factory.returnObject(effect.type, effect);
    }
}
