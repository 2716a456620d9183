namespace Vorlane;

/// <summary>
/// Calculates numbers by which saves remember components of a level, from name, class, position, level and scene. Old saves don't
/// recognise a component that was moved or renamed.
/// </summary>
public static class PersistentId
{
    /// <summary>Returns the number by which saves remember the component. It changes if the component is moved or renamed.</summary>
    public static int Calculate(Component component)
    {
        var created = component.Object;
        return Hash(StringHelper.Format("{0}_{1}_{2:f2}_{3:f2}_{4:f2}_{5}_{6}", created.Name, component.GetType().Name,
            created.Position.X, created.Position.Y, created.Position.Z,
            created.Parent?.GetInParents<LevelData>()?.Object.Name, App.Current.Scenes.Active.Name));
    }

    /// <summary>Returns whether saves remember this component by its number. Two such components must not have the same number.</summary>
    public static bool IsUsedInSaves(Component component) =>
        component is TriggerGear or CheckSkipTask { IsEnd: true } or GetSwordSoulTask or CollectionsTask { isOnce: true };

    /// <summary>Returns a hash of the text that is the same on every device and in every session.</summary>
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
