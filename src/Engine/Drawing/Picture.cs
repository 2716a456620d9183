namespace Vorlane.Engine;

/// A painted picture of content/pictures/.
public sealed class Picture(string key) : Asset(key)
{
    public override string? FaultIn(Library library) => library.Has("pictures/" + Key) ? null : $"there is no picture '{Key}'";
}
