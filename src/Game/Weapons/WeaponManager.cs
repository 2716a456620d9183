namespace Vorlane;

/// <summary>Manages all enemy weapons that are in play, except those that enemies hold, and creates new ones.</summary>
public sealed class WeaponManager : BaseActorManager, IManager
{
    static GamePlay game => GamePlay.instance!;

    /// <summary>Starts the manager. From now on, the weapons of an enemy are notified when he is removed.</summary>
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

    /// <summary>Returns all weapons that are in play, except those that enemies hold. The list changes when weapons are added or removed.</summary>
    public IReadOnlyList<BaseActor> GetEnemyWeaponSet() => activeActors;

    /// <summary>
    /// Returns the offset from position to the nearest weapon of the enemy side. Leaves out neutral weapons, such as arrows, and
    /// those that enemies hold. If there is none, both coordinates are infinite.
    /// </summary>
    public Vector2 VectorToNearest(Vector2 position)
    {
        var nearest = Vector2.PositiveInfinity;
        for (int i = 0; i < activeActors.Count; i++)
            if (activeActors[i].curTeam == Team.enemySide && activeActors[i].Object.Position2D - position is var offset
                && offset.LengthSquared() < nearest.LengthSquared()) nearest = offset;
        return nearest;
    }

    /// <summary>
    /// Creates a weapon, or reuses one, and puts it into play. Call Fire to launch it. rotation: in degrees, counter-clockwise.
    /// owner: the actor who uses the weapon. Returns null, and logs an error, if the scene has no prefab of this type.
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
    /// Creates the explosion that a burning sword causes where it hits, and starts it. Its damage depends on the player's fire
    /// talisman. rotation: in degrees. Returns null, and logs an error, if the scene has no prefab for it.
    /// </summary>
    public BaseWeapon? GenerateExplodeBullet(Vector2 position, float rotation, Team team)
    {
        var fire = GenerateWeapon(WeaponType.ExplodeFire, position, rotation, team);
        fire?.Fire(position, position, true);
        if (UserDataManager.Instance.GetTalismanExConfigInCurLevel<FireMagicLvConfig>(TalismanType.Fire) is { } talisman)
            fire?.SetDamage(talisman.ExplodeDamage);
        return fire;
    }

    /// <summary>Puts a weapon into play that the scene already contains, such as one that is attached to its owner.</summary>
    public void RegisterActor(BaseWeapon actor) => addActor(actor);

    /// <summary>Deactivates a weapon that has ended, and gives it back to the factory for reuse.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        if (actor is BaseWeapon weapon) game.enemyWeaponFactory.returnObject(weapon.weaponType, weapon);
    }

    void OnEnemyActorRemoved(BaseActor baseActor) => forEachActor(actor =>
    {
        if (actor.owner == baseActor) ((BaseWeapon)actor).OnOwnerDie();
    });

    /// <summary>Does nothing: weapons don't react to the beat (the moment at which all enemies act).</summary>
    public override void onTurn() { }
}
