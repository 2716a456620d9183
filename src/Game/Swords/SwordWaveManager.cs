namespace Vorlane;

/// <summary>Manages the flying blades of the light wave skill. They are created and destroyed each time, without a pool.</summary>
public sealed class SwordWaveManager : BaseActorManager, IManager
{
    /// <summary>Does nothing.</summary>
    public void afterLevelLoad() { }

    /// <summary>Creates a blade, which flies once its shoot is called. The rotation is in degrees. Returns null if there is no prefab.</summary>
    public LightSwordWaveItem? generateSword(Vector2 position, float rotation)
    {
        var game = GamePlay.instance!;
        if (game.swordFactory.getWaveObject(game.getLevelRoot(LevelRootType.sword), new(position, 0), false, rotation) is not { } item) return null;
        addActor(item);
        return item;
    }

    /// <summary>Destroys the object of a blade.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        if (actor is LightSwordWaveItem item) GamePlay.instance!.swordFactory.returnWaveObject(item);
    }

    /// <summary>Does nothing: blades don't act on the beat.</summary>
    public override void onTurn() { }
}
