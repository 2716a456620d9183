namespace Vorlane;

/// Flies ahead of a sword that is shot along a curve, and is followed by it.
public sealed class SwordTrackMark : BaseActor
{
    public SceneObject CacheTransform => Object;
    public PureMoveAbility getPureMove() => moveAbility!;
}
