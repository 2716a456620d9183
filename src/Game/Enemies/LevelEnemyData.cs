namespace Vorlane;

/// <summary>Holds the enemies of a level. Only objects directly below it count.</summary>
public sealed class LevelEnemyData : Component
{
    /// <summary>The tint that the level gives to its enemies.</summary>
    [field: Authored] public Color SceneColor { get; init; } = Color.White;

    List<BaseEnemy> enemies = [];
    bool hasPreSet;

    public SceneObject getGenerateRoot() => Object;

    /// <summary>Returns the active enemies, which are in play from the beginning.</summary>
    public List<BaseEnemy> getData() => enemies = childrenThat(active: true);

    /// <summary>Returns the inactive enemies, which wait until a script calls them.</summary>
    public List<BaseEnemy> getInactiveEnemy() => childrenThat(active: false);

    /// <summary>True if none of the enemies that getData has returned last is in play any more.</summary>
    public bool allEnemyIsDie() => !enemies.Exists(static enemy => enemy.hasInit);

    List<BaseEnemy> childrenThat(bool active)
    {
        List<BaseEnemy> found = [];
        foreach (var child in Object.Children)
            if (child.Active == active && child.Get<BaseEnemy>() is { } enemy) found.Add(enemy);
        return found;
    }

    /// <summary>Tints the enemies for their level before the hero sees them. Does nothing when called again.</summary>
    public void Preset()
    {
        if (hasPreSet) return;
        hasPreSet = true;
        foreach (var enemy in getData()) enemy.SetGIColor(SceneColor);
    }
}
