namespace Vorlane.Tests;

/// <summary>The hero and one enemy on flat ground. The metronome is paused: tests trigger each beat by <see cref="Beat"/>.</summary>
public sealed class Duel : IDisposable
{
    readonly TestLevel level = new("0,0, 80,0");

    public readonly BaseEnemy Enemy;

    /// <summary>Places the enemy at this distance to the right of the hero, or to her left if it is negative.</summary>
    public Duel(EnemyType type, float distance)
    {
        Game!.metronome.pause();
        Hero.Object.Position2D = new(40, 0);
        Enemy = Spawn(type, distance);
        Frames(60);
    }

    public static GamePlay Game => GamePlay.instance!;
    public Hero Hero => level.Hero;

    /// <summary>Name of the clip that the enemy plays.</summary>
    public string Clip => Enemy.Object.GetInChildren<Figure>()!.Playing()!.Clip;

    /// <summary>True while a telegraph is shown over the enemy's head.</summary>
    public bool HasTelegraph => Enemy.Object.GetInChildren<StatusBar>() is not null;

    /// <summary>Spawns another enemy at this distance from the hero.</summary>
    public BaseEnemy Spawn(EnemyType type, float distance) =>
        Game.enemyManager.generateEnemy(type, Hero.Object.Position2D + new Vector2(distance, 0))!;

    public void Frames(int count) => level.Game.Frames(count);

    /// <summary>Triggers a beat for all enemies, then runs the game for this many frames.</summary>
    public void Beat(int frames)
    {
        Game.enemyManager.onTurn();
        Frames(frames);
    }

    /// <summary>Hits the enemy with the player's damage, from the left, where the hero usually stands, or from behind.</summary>
    public void Hit(int damage, bool fromBehind = false) =>
        Enemy.filterDamage(new(Team.playerSide, damage) { OtherPos = Enemy.Object.Position2D + new Vector2(fromBehind ? 1 : -1, 1) });

    public void Dispose() => level.Dispose();
}
