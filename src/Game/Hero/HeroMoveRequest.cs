namespace Vorlane;

/// <summary>
/// Data of the event onHeroMoveReq, which moves the hero to pathFindDst, or stops her if that is null. When she arrives, the
/// event onHeroMoveEnd is raised with callerInfo. If there is no path, she stays where she is, and that event isn't raised.
/// isWalk: she walks instead of running. isMoveMentJump: she gets there in a single jump.
/// </summary>
public sealed record HeroMoveRequest(Vector2? pathFindDst, string callerInfo = "", bool isWalk = false, bool isMoveMentJump = false);
