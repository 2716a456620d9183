namespace Vorlane;

/// <summary>Creates copies of prefabs. Their position and rotation, in degrees, are those in the world, whatever parent they get.</summary>
public static class ResourceLoader
{
    public static SceneObject generateFromTemplate(Prefab prefab, Vector3 pos, float rot, SceneObject? parent) =>
        put(prefab.Spawn(parent), pos, rot);

    public static T generateFromTemplate<T>(Prefab<T> prefab, Vector3 pos, float rot, SceneObject? parent) where T : Component
    {
        var made = prefab.Spawn(parent);
        put(made.Object, pos, rot);
        return made;
    }

    /// <summary>Creates a copy of the prefab with this key, or returns null if there is none.</summary>
    public static SceneObject? generateFromPath(string path) => App.Current.Content.Has(path) ? App.Current.Content.Spawn(path) : null;

    static SceneObject put(SceneObject made, Vector3 pos, float rot)
    {
        (made.Position, made.Rotation) = (pos, rot);
        return made;
    }
}
