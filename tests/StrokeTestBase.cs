namespace Vorlane.Tests;

/// <summary>Base class of tests that draw strokes on flat ground, with real swords and training dummies.</summary>
public abstract class StrokeTestBase : IDisposable
{
    protected readonly TestLevel level = new("0,0, 80,0");
    protected readonly StrokeSimulator strokes;

    protected StrokeTestBase()
    {
        strokes = new(level.Game.App, CameraManager.instance!.mainCamera);
        level.Hero.Object.Position2D = new(30, 0);
        Frames(90); // until the camera has reached the hero
    }

    public void Dispose()
    {
        level.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static GamePlay Play => GamePlay.instance!;
    protected static SwordStream Stream => (SwordStream)Play.heroSkillManager!.curSkill!;

    protected void Frames(int count) => strokes.Frames(count);

    protected BaseEnemy SpawnDummy(float x)
    {
        var dummy = Play.enemyManager.generateEnemy(EnemyType.Dummy, new(x, 0))!;
        Frames(2);
        return dummy;
    }
}
