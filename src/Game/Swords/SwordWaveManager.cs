namespace Vorlane;

/// <summary>The blades of the hero's light sword wave. They are created and destroyed each time, without a pool.</summary>
public sealed class SwordWaveManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }

    public LightSwordWaveItem? generateSword(Vector2 position, float rotation)
    {
        var game = GamePlay.instance!;
        if (game.swordFactory.getWaveObject(game.getLevelRoot(LevelRootType.sword), new(position, 0), false, rotation) is not { } item) return null;
        addActor(item);
        return item;
    }

    protected override void destroyActor(BaseActor actor)
    {
        if (actor is LightSwordWaveItem item) GamePlay.instance!.swordFactory.returnWaveObject(item);
    }

    // Blades don't react to the beat.
    public override void onTurn() { }
}
