namespace Vorlane;

/// <summary>An invisible point that moves along a curve ahead of a sword that was shot. The sword follows it.</summary>
public sealed class SwordTrackMark : BaseActor
{
    /// <summary>The object of this point, whose position the sword follows.</summary>
    public SceneObject CacheTransform => Object;

    /// <summary>Returns the ability that moves the point.</summary>
    public PureMoveAbility getPureMove() => moveAbility!;
}
