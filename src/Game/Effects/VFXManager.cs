namespace Vorlane;

/// <summary>Creates the effects of a level and returns them to their pools. Gameplay creates effects only here.</summary>
public sealed class VFXManager : BaseActorManager, IManager
{
    // In front of all characters.
    const float Depth = -10;

    static VFXFactory factory => GamePlay.instance!.vfxFactory;

    public override void unInit()
    {
        base.unInit();
        removeAllActor();
    }

    public void afterLevelLoad() { }

    /// <summary>
    /// Returns a new effect at this world position, turned to dir unless that is zero. Call playOnce or playLoop to start it. Null if
    /// no prefab fits this kind.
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

    protected override void destroyActor(BaseActor actor)
    {
        var effect = (VFXActor)actor;
        factory.returnObject(effect.type, effect);
    }
}
