namespace Vorlane;

/// The pieces that stand in the distance of one level, or near the eye before it.
public sealed class LevelBackgroundConfig : DataAsset
{
    public LevelBackgroundData[] levelBackgroundDatas = [];
}

/// One piece and its place in the world. At a depth of 0 it would stand among the figures.
public sealed class LevelBackgroundData
{
    public string templateName = "";                // its own among all pieces of the scene
    public Template shortPath = null!;
    public Vector3 position;
    public float rotation;
    public Vector2 localScale = Vector2.One;
    public Bounds bounds = new();                   // the room it takes
    public int parentIdx;                           // whose child it becomes, in the list of whoever places it

    public bool Equals(LevelBackgroundData? other) => templateName == other?.templateName;
    public override bool Equals(object? other) => Equals(other as LevelBackgroundData);
    public override int GetHashCode() => templateName.GetHashCode(StringComparison.Ordinal);

    public SceneObject Spawn(SceneObject[] parents)
    {
        var made = shortPath.Spawn(parents[parentIdx]);
        made.Name = templateName;
        (made.Position, made.Rotation, made.LocalScale) = (position, rotation, localScale);
        return made;
    }
}

/// An upright box in the world, from its middle.
public sealed class Bounds
{
    public Vector3 center, extents;
}
