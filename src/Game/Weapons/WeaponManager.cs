namespace Vorlane;

/// <summary>Manages the weapons that enemies have in play.</summary>
public sealed class WeaponManager : BaseActorManager, IManager
{
    static GamePlay game => GamePlay.instance!;

    /// <summary>Starts the manager. When an enemy is removed, his weapons are notified from now on.</summary>
    public override void init()
    {
        base.init();
        game.enemyManager.actorRemoveEvent += OnEnemyActorRemoved;
    }

    /// <summary>Ends the manager and takes all weapons out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        UnInitAllActor();
        game.enemyManager.actorRemoveEvent -= OnEnemyActorRemoved;
    }

    /// <summary>Does nothing: weapons are created during the level.</summary>
    public void afterLevelLoad() { }

    /// <summary>Returns the live list of all weapons in play. It changes when weapons are added or removed.</summary>
    public IReadOnlyList<BaseActor> GetEnemyWeaponSet() => activeActors;

    /// <summary>Returns the vector from this position to the nearest weapon of the enemy side. Infinitely long if there is none.</summary>
    public Vector2 VectorToNearest(Vector2 position)
    {
        var nearest = Vector2.PositiveInfinity;
        for (int i = 0; i < activeActors.Count; i++)
            if (activeActors[i].curTeam == Team.enemySide && activeActors[i].Object.Position2D - position is var offset
                && offset.LengthSquared() < nearest.LengthSquared()) nearest = offset;
        return nearest;
    }

    /// <summary>
    /// Creates a weapon and puts it into play, but doesn't launch it: call Fire. rotation is in degrees. Returns null if the
    /// scene has no prefab of this type.
    /// </summary>
    public BaseWeapon? GenerateWeapon(WeaponType type, Vector2 position, float rotation, Team team, BaseActor? owner = null)
    {
        if (game.enemyWeaponFactory.getObject(type, null, new(position, 0), isLocalPos: false, rotation) is not { } weapon)
        {
            ZLog.error("GenerateWeapon error type: " + type);
            return null;
        }
        weapon.curTeam = team;
        addActor(weapon);
        weapon.owner = owner;
        return weapon;
    }

    /// <summary>
    /// Creates and starts the explosion that a burning sword causes where it hits. Its damage depends on the player's fire
    /// talisman. rotation is in degrees. Returns null if the scene has no prefab for it.
    /// </summary>
    public BaseWeapon? GenerateExplodeBullet(Vector2 position, float rotation, Team team)
    {
        var fire = GenerateWeapon(WeaponType.ExplodeFire, position, rotation, team);
        fire?.Fire(position, position, true);
        if (UserDataManager.Instance.GetTalismanExConfigInCurLevel<FireMagicLvConfig>(TalismanType.Fire) is { } talisman)
            fire?.SetDamage(talisman.ExplodeDamage);
        return fire;
    }

    /// <summary>Adds a weapon that is already part of the scene, such as one attached to its owner, and puts it into play.</summary>
    public void RegisterActor(BaseWeapon actor) => addActor(actor);

    /// <summary>Puts a removed weapon back into the pool, from which it can be reused.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        if (actor is BaseWeapon weapon) game.enemyWeaponFactory.returnObject(weapon.weaponType, weapon);
    }

    void OnEnemyActorRemoved(BaseActor baseActor) => forEachActor(actor =>
    {
        if (actor.owner == baseActor) ((BaseWeapon)actor).OnOwnerDie();
    });

    /// <summary>Does nothing: weapons ignore the beat.</summary>
    public override void onTurn() { }
}
