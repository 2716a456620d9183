namespace Vorlane;

/// <summary>
/// Something that cuts like a sword. Targets call canHurtObject before they take damage from it, and afterHurtObject afterwards.
/// </summary>
public interface ISword : IDamageProvider, IFireHolder
{
    SwordType type { get; }

    /// <summary>Current velocity, in units per second.</summary>
    Vector2 moveDir { get; }
    Team curTeam { get; }

    /// <summary>Handles a collision with another sword. Called on both of them.</summary>
    void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me);

    /// <summary>
    /// Returns true if the sword can hurt the object with this id. extraData is true if ordinary swords can hurt the object, not
    /// only virtual ones.
    /// </summary>
    bool canHurtObject(int instanceID, object? extraData);
    void afterHurtObject(int instanceID);

    /// <summary>Called when the sword enters a gravity field.</summary>
    void CatchByGravityField();
}

/// <summary>Something that the fire talisman can set on fire.</summary>
public interface IFireHolder
{
    void GenerateFire();
    void ExplodeFire();

    /// <summary>Puts the fire out without an explosion.</summary>
    void DisponseFire();
}

/// <summary>Something on which the hero can stand in the air.</summary>
public interface ITreadSwordMsgHandler
{
    void turnToTreadState(SceneObject transform, float duration);
    void turnOutTreadState();
}

/// <summary>Something that bends grass and leaves.</summary>
public interface IEnvironmentAffectHandler
{
    bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory);
}
