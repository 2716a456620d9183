namespace Vorlane;

/// Where the hero is to go. A destination of (0, 0) makes her stop and stand.
/// isWalk: not run. isMoveMentJump: in one leap, not over the ground.
public sealed record HeroMoveRequest(Vector2 pathFindDst, string callerInfo = "", bool isWalk = false, bool isMoveMentJump = false);
