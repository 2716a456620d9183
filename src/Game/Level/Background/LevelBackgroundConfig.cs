namespace Vorlane;

/// The pieces that stand in the distance of one level, or near the eye before it.
public sealed class LevelBackgroundConfig : DataAsset
{
    public LevelBackgroundData[] levelBackgroundDatas = [];
}

/// Those of a whole scene, whatever its levels are.
public sealed class GameBGConfig : DataAsset
{
    public GameBGData[] gameBGDatas = [];
}

/// One piece and its place in the world. At a depth of 0 it would stand among the figures.
public abstract class BGPiece
{
    public Template shortPath = null!;
    public Vector3 position;
    public float rotation;
    public Bounds bounds = new();                   // the room it takes
    public int parentIdx;                           // whose child it becomes, in the list of whoever places it

    public SceneObject Spawn(SceneObject[] parents, Vector2 scale)
    {
        var made = shortPath.Spawn(parents[parentIdx]);
        (made.Position, made.Rotation, made.LocalScale) = (position, rotation, scale);
        return made;
    }
}

public sealed class GameBGData : BGPiece
{
    public Vector2 scale = Vector2.One;

    public SceneObject Spawn(SceneObject[] parents) => Spawn(parents, scale);
}

/// A piece that its levels know by name.
public sealed class LevelBackgroundData : BGPiece
{
    public string templateName = "";                // its own among all pieces of the scene
    public Vector2 localScale = Vector2.One;

    public bool Equals(LevelBackgroundData? other) => templateName == other?.templateName;
    public override bool Equals(object? other) => Equals(other as LevelBackgroundData);
    public override int GetHashCode() => templateName.GetHashCode(StringComparison.Ordinal);

    public SceneObject Spawn(SceneObject[] parents)
    {
        var made = Spawn(parents, localScale);
        made.Name = templateName;
        return made;
    }
}

/// An upright box in the world, from its middle.
public sealed class Bounds
{
    public Vector3 center, extents;
}
