namespace Vorlane;

/// <summary>Moves along a curve ahead of a sword that was shot. The sword follows it.</summary>
public sealed class SwordTrackMark : BaseActor
{
    public SceneObject CacheTransform => Object;
    public PureMoveAbility getPureMove() => moveAbility!;
}
