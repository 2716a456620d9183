namespace Vorlane;

/// Opens and closes a stretch of a level that has a kind of its own.
public sealed class LevelBoundaryTask : BaseTask
{
    public enum LevelType { fight, parkour, plot }
}
