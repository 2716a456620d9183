namespace Vorlane;

/// <summary>Lists the background objects of one level, in the distance or close to the camera.</summary>
public sealed class LevelBackgroundConfig : DataAsset
{
    /// <summary>The objects of the level's background.</summary>
    public LevelBackgroundData[] levelBackgroundDatas = [];
}

/// <summary>Lists the background objects that belong to a whole scene instead of a level.</summary>
public sealed class GameBGConfig : DataAsset
{
    /// <summary>The objects of the scene's background.</summary>
    public GameBGData[] gameBGDatas = [];
}

/// <summary>Describes an object in the background: its prefab and where that is placed.</summary>
public abstract class BGPiece
{
    /// <summary>The prefab of the object, not a path.</summary>
    public Prefab shortPath = null!;
    /// <summary>Position in the world. Z is the distance behind the characters, who are at 0.</summary>
    public Vector3 position;
    /// <summary>Rotation in degrees, counter-clockwise.</summary>
    public float rotation;

    /// <summary>The box that the object fills in the world, by which its visibility is decided.</summary>
    public Bounds bounds = new();

    /// <summary>Index of the object's parent among the background roots of its manager.</summary>
    public int parentIdx;

    /// <summary>Creates the object below one of these parents, which parentIdx selects, and places it. scale is relative to that parent.</summary>
    public SceneObject Spawn(SceneObject[] parents, Vector2 scale)
    {
        var created = shortPath.Spawn(parents[parentIdx]);
        (created.Position, created.Rotation, created.LocalScale) = (position, rotation, scale);
        return created;
    }
}

/// <summary>Describes a background object that belongs to a whole scene.</summary>
public sealed class GameBGData : BGPiece
{
    /// <summary>Scale of the object relative to its parent.</summary>
    public Vector2 scale = Vector2.One;

    /// <summary>Creates the object below one of these parents, which parentIdx selects, and places it.</summary>
    public SceneObject Spawn(SceneObject[] parents) => Spawn(parents, scale);
}

/// <summary>Describes a background object of a level. Two descriptions with the same templateName are equal.</summary>
public sealed class LevelBackgroundData : BGPiece
{
    /// <summary>Name of the created object, unique in the scene. Not the name of its prefab.</summary>
    public string templateName = "";
    /// <summary>Scale of the object relative to its parent.</summary>
    public Vector2 localScale = Vector2.One;

    /// <summary>Compares only templateName.</summary>
    public bool Equals(LevelBackgroundData? other) => templateName == other?.templateName;
    /// <summary>Compares only templateName.</summary>
    public override bool Equals(object? other) => Equals(other as LevelBackgroundData);
    /// <summary>Depends only on templateName.</summary>
    public override int GetHashCode() => templateName.GetHashCode(StringComparison.Ordinal);

    /// <summary>Creates the object below one of these parents, which parentIdx selects, and gives it its place and name.</summary>
    public SceneObject Spawn(SceneObject[] parents)
    {
        var created = Spawn(parents, localScale);
        created.Name = templateName;
        return created;
    }
}

/// <summary>An axis-aligned box in the world, as it is written in content.</summary>
public sealed class Bounds
{
    /// <summary>The middle of the box, and half its size (extents).</summary>
    public Vector3 center, extents;
}
