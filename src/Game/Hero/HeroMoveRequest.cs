namespace Vorlane;

/// Where the hero is to go. Without a destination she stops and stands.
/// isWalk: not run. isMoveMentJump: in one leap, not over the ground.
public sealed record HeroMoveRequest(Vector2? pathFindDst, string callerInfo = "", bool isWalk = false, bool isMoveMentJump = false);
