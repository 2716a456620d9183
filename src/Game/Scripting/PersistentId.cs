namespace Vorlane;

/// <summary>
/// Numbers by which saves remember components of a level. They are calculated from name, class, position, level
/// and scene, so old saves don't recognise a component that was moved or renamed.
/// </summary>
public static class PersistentId
{
    public static int Of(Component component)
    {
        var made = component.Object;
        return Hash(StringHelper.Format("{0}_{1}_{2:f2}_{3:f2}_{4:f2}_{5}_{6}", made.Name, component.GetType().Name,
            made.Position.X, made.Position.Y, made.Position.Z, made.Parent?.GetInParents<LevelData>()?.Object.Name, App.Current.Scenes.Active.Name));
    }

    /// <summary>True if saves may contain the component's number.</summary>
    public static bool IsKept(Component component) =>
        component is TriggerGear or CheckSkipTask { IsEnd: true } or GetSwordSoulTask or CollectionsTask { isOnce: true };

    public static int Hash(string text)
    {
        int even = 5381, odd = 5381;
        for (int i = 0; i < text.Length && text[i] != 0; i++)
        {
            if (i % 2 == 0) even = even * 33 ^ text[i];
            else odd = odd * 33 ^ text[i];
        }
        return even + odd * 1566083941;
    }
}
