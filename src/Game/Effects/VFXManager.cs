namespace Vorlane;

/// The only way to make an effect in play.
public sealed class VFXManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }

    /// null for a kind without a template.
    public VFXActor? generateVFX(VFXType type, SceneObject? parent, Vector3 worldPos, Vector2 dir) => null;
}
