namespace Vorlane;

/// <summary>
/// Sent with the event onHeroMoveReq to move the hero to a destination, or to stop her if that is null. callerInfo returns with
/// onHeroMoveEnd. With isWalk she walks instead of running, with isMoveMentJump she gets there in a single jump.
/// </summary>
public sealed record HeroMoveRequest(Vector2? pathFindDst, string callerInfo = "", bool isWalk = false, bool isMoveMentJump = false);
