namespace Vorlane;

/// <summary>
/// Data of the event onHeroMoveReq: moves the hero to pathFindDst, or stops her if that is null. When she arrives, onHeroMoveEnd
/// is raised with callerInfo. With isWalk she walks instead of running, with isMoveMentJump she gets there in a single jump.
/// </summary>
public sealed record HeroMoveRequest(Vector2? pathFindDst, string callerInfo = "", bool isWalk = false, bool isMoveMentJump = false);
