namespace Vorlane;

/// <summary>The background pieces of one level, in the distance or close to the camera.</summary>
public sealed class LevelBackgroundConfig : DataAsset
{
    public LevelBackgroundData[] levelBackgroundDatas = [];
}

/// <summary>The background pieces that belong to a whole scene instead of a level.</summary>
public sealed class GameBGConfig : DataAsset
{
    public GameBGData[] gameBGDatas = [];
}

/// <summary>A background piece: a prefab and where it is placed. The z coordinate is its depth; the characters are at 0.</summary>
public abstract class BGPiece
{
    /// <summary>The prefab of the piece.</summary>
    public Prefab shortPath = null!;
    public Vector3 position;
    public float rotation;

    /// <summary>The box that the piece fills in the world.</summary>
    public Bounds bounds = new();

    /// <summary>Index of the piece's parent among the background roots of its manager.</summary>
    public int parentIdx;

    public SceneObject Spawn(SceneObject[] parents, Vector2 scale)
    {
        var made = shortPath.Spawn(parents[parentIdx]);
        (made.Position, made.Rotation, made.LocalScale) = (position, rotation, scale);
        return made;
    }
}

/// <summary>A background piece that belongs to a whole scene.</summary>
public sealed class GameBGData : BGPiece
{
    public Vector2 scale = Vector2.One;

    public SceneObject Spawn(SceneObject[] parents) => Spawn(parents, scale);
}

/// <summary>A background piece of a level. Two pieces with the same templateName are equal.</summary>
public sealed class LevelBackgroundData : BGPiece
{
    /// <summary>Name of the created object, unique among all pieces of the scene. Not the name of the prefab.</summary>
    public string templateName = "";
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

/// <summary>An upright box in the world: its centre and half its size.</summary>
public sealed class Bounds
{
    public Vector3 center, extents;
}
