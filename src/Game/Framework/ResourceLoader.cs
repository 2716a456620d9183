namespace Vorlane;

/// <summary>Creates copies of prefabs at a position in the world.</summary>
public static class ResourceLoader
{
    /// <summary>
    /// Creates a copy of a prefab as a child of parent, or without one if that is null. pos and rot, in degrees, are its position
    /// and rotation in the world, not relative to the parent.
    /// </summary>
    public static SceneObject generateFromTemplate(Prefab prefab, Vector3 pos, float rot, SceneObject? parent) =>
        put(prefab.Spawn(parent), pos, rot);

    /// <summary>
    /// Creates a copy of a prefab as a child of parent, or without one if that is null, and returns its component of type T. pos
    /// and rot, in degrees, are its position and rotation in the world, not relative to the parent.
    /// </summary>
    public static T generateFromTemplate<T>(Prefab<T> prefab, Vector3 pos, float rot, SceneObject? parent) where T : Component
    {
        var created = prefab.Spawn(parent);
        put(created.Object, pos, rot);
        return created;
    }

    /// <summary>
    /// Creates a copy of the prefab with the key path, at the position that the prefab itself has. Returns null if there is no
    /// such prefab.
    /// </summary>
    public static SceneObject? generateFromPath(string path) => App.Current.Content.Has(path) ? App.Current.Content.Spawn(path) : null;

    static SceneObject put(SceneObject created, Vector3 pos, float rot)
    {
        (created.Position, created.Rotation) = (pos, rot);
        return created;
    }
}
