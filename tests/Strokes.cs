namespace Vorlane.Tests;

/// A hand that draws strokes over real ground, among real swords and straw figures.
public abstract class Strokes : IDisposable
{
    protected readonly Field field = new("0,0, 80,0");
    protected readonly Hand hand;

    protected Strokes()
    {
        hand = new(field.Game.App, CameraManager.instance!.mainCamera);
        field.Hero.Object.Position2D = new(30, 0);
        Frames(90); // the camera has come
    }

    public void Dispose()
    {
        field.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static GamePlay Play => GamePlay.instance!;
    protected static SwordStream Stream => (SwordStream)Play.heroSkillManager!.curSkill!;

    protected void Frames(int count) => hand.Frames(count);

    protected BaseEnemy Dummy(float x)
    {
        var dummy = Play.enemyManager.generateEnemy(EnemyType.Dummy, new(x, 0))!;
        Frames(2);
        return dummy;
    }
}
