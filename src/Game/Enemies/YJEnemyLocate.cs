namespace Vorlane;

/// The room an actor takes up in levels where the hero rides a sword, so that no two stand in one place.
public sealed record YJEnemyLocate(SceneObject transPos, float collRadius)
{
    static List<YJEnemyLocate> _taken => App.Current.Shared<List<YJEnemyLocate>>();

    public static YJEnemyLocate getNewYJEnemyLocate(SceneObject transPos, float collRadius)
    {
        var slot = new YJEnemyLocate(transPos, collRadius);
        _taken.Add(slot);
        return slot;
    }

    public static void returnYJEnemyLocate(YJEnemyLocate slot) => _taken.Remove(slot);
    public static void clear() => _taken.Clear();
}
