namespace Vorlane;

/// <summary>Manages the weapons that enemies have in play.</summary>
public sealed class WeaponManager : BaseActorManager, IManager
{
    static GamePlay game => GamePlay.instance!;

    public override void init()
    {
        base.init();
        game.enemyManager.actorRemoveEvent += OnEnemyActorRemoved;
    }

    public override void unInit()
    {
        base.unInit();
        UnInitAllActor();
        game.enemyManager.actorRemoveEvent -= OnEnemyActorRemoved;
    }

    public void afterLevelLoad() { }

    public IReadOnlyList<BaseActor> GetEnemyWeaponSet() => activeActors;

    /// <summary>Returns the vector from this position to the nearest weapon that can hurt the hero. Infinitely long if there is none.</summary>
    public Vector2 VectorToNearest(Vector2 place)
    {
        var nearest = Vector2.PositiveInfinity;
        for (int i = 0; i < activeActors.Count; i++)
            if (activeActors[i].curTeam == Team.enemySide && activeActors[i].Object.Position2D - place is var way
                && way.LengthSquared() < nearest.LengthSquared()) nearest = way;
        return nearest;
    }

    /// <summary>Creates a weapon and puts it into play. rotation is in degrees. Returns null if the scene has no prefab of this type.</summary>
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

    /// <summary>Creates the explosion that a burning sword causes where it hits.</summary>
    public BaseWeapon? GenerateExplodeBullet(Vector2 position, float rotation, Team team)
    {
        var fire = GenerateWeapon(WeaponType.ExplodeFire, position, rotation, team);
        fire?.Fire(position, position, true);
        if (UserDataManager.Instance.GetTalismanExConfigInCurLevel<FireMagicLvConfig>(TalismanType.Fire) is { } talisman)
            fire?.SetDamage(talisman.ExplodeDamage);
        return fire;
    }

    /// <summary>Puts a weapon into play that is already part of the scene, such as one attached to its owner.</summary>
    public void RegisterActor(BaseWeapon actor) => addActor(actor);

    protected override void destroyActor(BaseActor actor)
    {
        if (actor is BaseWeapon weapon) game.enemyWeaponFactory.returnObject(weapon.weaponType, weapon);
    }

    void OnEnemyActorRemoved(BaseActor baseActor) => forEachActor(actor =>
    {
        if (actor.owner == baseActor) ((BaseWeapon)actor).OnOwnerDie();
    });

    // Empty because weapons ignore the beat.
    public override void onTurn() { }
}
