namespace Vorlane;

/// <summary>
/// Data of the event onHeroMoveReq, which moves the hero. pathFindDst: her destination, or null to stop her. callerInfo: any
/// text, which becomes the data of the event onHeroMoveEnd when she arrives. isWalk: true if she walks, false if she runs.
/// isMoveMentJump: true if she gets there in a single jump.
/// </summary>
public sealed record HeroMoveRequest(Vector2? pathFindDst, string callerInfo = "", bool isWalk = false, bool isMoveMentJump = false);
