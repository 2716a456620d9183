namespace Vorlane;

/// <summary>
/// Asks the hero to move to a destination, or to stop if that is null. With isWalk she doesn't run, with isMoveMentJump she gets
/// there in a single jump.
/// </summary>
public sealed record HeroMoveRequest(Vector2? pathFindDst, string callerInfo = "", bool isWalk = false, bool isMoveMentJump = false);
