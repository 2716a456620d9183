namespace Vorlane;

/// The holder of a level's enemies. Those that stand directly below it belong to the level.
public sealed class LevelEnemyData : Component
{
    [field: Authored] public Color SceneColor { get; init; } = Color.White;

    List<BaseEnemy> enemies = [];
    bool hasPreSet;

    public SceneObject getGenerateRoot() => Object;

    public List<BaseEnemy> getData() => enemies = childrenThat(active: true);
    public List<BaseEnemy> getInactiveEnemy() => childrenThat(active: false);
    public bool allEnemyIsDie() => !enemies.Exists(static enemy => enemy.hasInit);

    List<BaseEnemy> childrenThat(bool active)
    {
        List<BaseEnemy> found = [];
        foreach (var child in Object.Children)
            if (child.Active == active && child.Get<BaseEnemy>() is { } enemy) found.Add(enemy);
        return found;
    }

    /// Gives the enemies the tone of their level before the hero sees them.
    public void Preset()
    {
        if (hasPreSet) return;
        hasPreSet = true;
        foreach (var enemy in getData()) enemy.SetGIColor(SceneColor);
    }
}
