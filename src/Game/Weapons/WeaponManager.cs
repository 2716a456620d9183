namespace Vorlane;

/// The enemies' weapons in flight.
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

    /// From there to the nearest one that would hurt her; infinitely far without any.
    public Vector2 WayFrom(Vector2 place)
    {
        var nearest = Vector2.PositiveInfinity;
        for (int i = 0; i < activeActors.Count; i++)
            if (activeActors[i].curTeam == Team.enemySide && activeActors[i].Object.Position2D - place is var way
                && way.LengthSquared() < nearest.LengthSquared()) nearest = way;
        return nearest;
    }

    /// null for a kind without a template.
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

    /// What a burning sword does where it strikes.
    public BaseWeapon? GenerateExplodeBullet(Vector2 position, float rotation, Team team)
    {
        var fire = GenerateWeapon(WeaponType.ExplodeFire, position, rotation, team);
        fire?.Fire(position, position, true);
        if (UserDataManager.Instance.GetTalismanExConfigInCurLevel<FireMagicLvConfig>(TalismanType.Fire) is { } talisman)
            fire?.SetDamage(talisman.ExplodeDamage);
        return fire;
    }

    /// For weapons that are a part of their owner.
    public void RegisterActor(BaseWeapon actor) => addActor(actor);

    protected override void destroyActor(BaseActor actor)
    {
        if (actor is BaseWeapon weapon) game.enemyWeaponFactory.returnObject(weapon.weaponType, weapon);
    }

    void OnEnemyActorRemoved(BaseActor baseActor) => forEachActor(actor =>
    {
        if (actor.owner == baseActor) ((BaseWeapon)actor).OnOwnerDie();
    });

    /// They don't live by the beat.
    public override void onTurn() { }
}
