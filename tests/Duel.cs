namespace Vorlane.Tests;

/// The hero and an enemy on bare ground. The test gives the beats.
public sealed class Duel : IDisposable
{
    readonly Field bare = new("0,0, 80,0");

    public readonly BaseEnemy Enemy;

    public Duel(EnemyType type, float distance)
    {
        Game!.metronome.pause();
        Hero.Object.Position2D = new(40, 0);
        Enemy = Join(type, distance);
        Frames(60);
    }

    public static GamePlay Game => GamePlay.instance!;
    public Hero Hero => bare.Hero;
    public string Motion => Enemy.Object.GetInChildren<Figure>()!.Playing()!.Clip;

    /// A mark over its head tells whom to stop.
    public bool IsMarked => Enemy.Object.GetInChildren<StatusBar>() is not null;

    public BaseEnemy Join(EnemyType type, float distance) =>
        Game.enemyManager.generateEnemy(type, Hero.Object.Position2D + new Vector2(distance, 0))!;

    public void Frames(int count) => bare.Game.Frames(count);

    public void Beat(int frames)
    {
        Game.enemyManager.onTurn();
        Frames(frames);
    }

    /// From the hero's side, or from behind.
    public void Hit(int damage, bool fromBehind = false) =>
        Enemy.filterDamage(new(Team.playerSide, damage) { OtherPos = Enemy.Object.Position2D + new Vector2(fromBehind ? 1 : -1, 1) });

    public void Dispose() => bare.Dispose();
}
