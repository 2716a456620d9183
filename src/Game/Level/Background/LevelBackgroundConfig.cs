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

/// <summary>Describes a background object: its prefab, and where in the world it is created.</summary>
public abstract class BGPiece
{
    /// <summary>The prefab from which the object is created. Despite its name, not a path.</summary>
    public Prefab shortPath = null!;

    /// <summary>Position in the world. Z is the distance behind the characters, who are at 0; negative values are in front of them.</summary>
    public Vector3 position;

    /// <summary>Rotation in the world, in degrees, counter-clockwise.</summary>
    public float rotation;

    /// <summary>
    /// The box in the world that the object fills. The object counts as visible while this box is in view, so it must be as large
    /// as the image.
    /// </summary>
    public Bounds bounds = new();

    /// <summary>Selects the parent of the object: its index, from 0, in the array that is passed to Spawn.</summary>
    public int parentIdx;

    /// <summary>
    /// Creates the object from its prefab, moves it to its position in the world, and returns it. parents: possible parents of
    /// the object; the field <see cref="parentIdx"/> selects one. scale: relative to that parent; a negative X mirrors the
    /// object.
    /// </summary>
    public SceneObject Spawn(SceneObject[] parents, Vector2 scale)
    {
        var created = shortPath.Spawn(parents[parentIdx]);
        (created.Position, created.Rotation, created.LocalScale) = (position, rotation, scale);
        return created;
    }
}

/// <summary>Describes a background object that belongs to the whole scene, not to one of its levels.</summary>
public sealed class GameBGData : BGPiece
{
    /// <summary>Scale of the object relative to its parent. A negative X mirrors it.</summary>
    public Vector2 scale = Vector2.One;

    /// <summary>Creates the object from its prefab, places it, and returns it. Its parent is parents[parentIdx].</summary>
    public SceneObject Spawn(SceneObject[] parents) => Spawn(parents, scale);
}

/// <summary>Describes a background object of a level. Two descriptions with the same templateName are equal.</summary>
public sealed class LevelBackgroundData : BGPiece
{
    /// <summary>The name that the created object gets. It also identifies this description, so it must be unique in the scene.</summary>
    public string templateName = "";

    /// <summary>Scale of the object relative to its parent. A negative X mirrors it.</summary>
    public Vector2 localScale = Vector2.One;

    /// <summary>Compares only templateName.</summary>
    public bool Equals(LevelBackgroundData? other) => templateName == other?.templateName;

    /// <summary>Compares only templateName.</summary>
    public override bool Equals(object? other) => Equals(other as LevelBackgroundData);

    /// <summary>Depends only on templateName.</summary>
    public override int GetHashCode() => templateName.GetHashCode(StringComparison.Ordinal);

    /// <summary>Creates the object from its prefab, places it, names it templateName, and returns it. Its parent is parents[parentIdx].</summary>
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
    /// <summary>center: the middle of the box in the world. extents: half the size of the box.</summary>
    public Vector3 center, extents;
}
