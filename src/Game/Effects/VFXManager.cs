namespace Vorlane;

/// The only way to make an effect in play.
public sealed class VFXManager : BaseActorManager, IManager
{
    /// Effects lie in front of everything that fights.
    const float Depth = -10;

    static VFXFactory factory => GamePlay.instance!.vfxFactory;

    public override void unInit()
    {
        base.unInit();
        removeAllActor();
    }

    public void afterLevelLoad() { }

    /// Turned to a direction, if there is one. Whoever asked for it plays it. null for a kind without a template.
    public VFXActor? generateVFX(VFXType type, SceneObject? parent, Vector3 worldPos, Vector2 dir)
    {
        if (factory.getObject(factory.lookOf(type), parent, worldPos with { Z = Depth }, isLocalPos: false) is not { } effect)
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
