namespace Vorlane;

/// <summary>Holds the enemies of a level: those on objects directly below this one.</summary>
public sealed class LevelEnemyData : Component
{
    /// <summary>The tint that the level gives to its enemies.</summary>
    [field: Authored] public Color SceneColor { get; init; } = Color.White;

    List<BaseEnemy> enemies = [];
    bool hasPreSet;

    /// <summary>Returns this component's own object, below which the enemies are.</summary>
    public SceneObject getGenerateRoot() => Object;

    /// <summary>
    /// Returns the active enemies: those in play from the beginning, and those that have spawned since. Also remembers them for
    /// allEnemyIsDie.
    /// </summary>
    public List<BaseEnemy> getData() => enemies = childrenThat(active: true);

    /// <summary>Returns the inactive enemies, which wait until the level's script puts them into play.</summary>
    public List<BaseEnemy> getInactiveEnemy() => childrenThat(active: false);

    /// <summary>Returns true if all enemies that the last call of getData returned have left play. Enemies that spawned later don't count.</summary>
    public bool allEnemyIsDie() => !enemies.Exists(static enemy => enemy.hasInit);

    List<BaseEnemy> childrenThat(bool active)
    {
        List<BaseEnemy> found = [];
        foreach (var child in Object.Children)
            if (child.Active == active && child.Get<BaseEnemy>() is { } enemy) found.Add(enemy);
        return found;
    }

    /// <summary>Tints the active enemies with SceneColor, before the hero reaches them. Does nothing when called again.</summary>
    public void Preset()
    {
        if (hasPreSet) return;
        hasPreSet = true;
        foreach (var enemy in getData()) enemy.SetGIColor(SceneColor);
    }
}
