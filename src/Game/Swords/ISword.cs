namespace Vorlane;

/// <summary>
/// Something that cuts like a sword: a flying sword, the ridden one, or a blade of a skill. Its targets call canHurtObject before
/// they take damage from it, and afterHurtObject afterwards.
/// </summary>
public interface ISword : IDamageProvider, IFireHolder
{
    SwordType type { get; }

    /// <summary>Current velocity, in units per second.</summary>
    Vector2 moveDir { get; }
    /// <summary>The side for which the sword fights. It hurts only the other side, and nobody if it is neutral.</summary>
    Team curTeam { get; }

    /// <summary>Handles a collision with another sword. Called on both swords, each of which handles its own side.</summary>
    void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me);

    /// <summary>
    /// Returns true if the sword can hurt the object with this id. extraData is a bool: false if the object is a ghost, which
    /// ordinary swords pass through.
    /// </summary>
    bool canHurtObject(int instanceID, object? extraData);
    /// <summary>Called after the object with this id has taken damage from the sword.</summary>
    void afterHurtObject(int instanceID);

    /// <summary>Called when the sword enters a gravity field.</summary>
    void CatchByGravityField();
}

/// <summary>Something that the fire talisman can set on fire.</summary>
public interface IFireHolder
{
    /// <summary>Sets the sword on fire.</summary>
    void GenerateFire();
    /// <summary>Triggers an explosion that hurts enemies, if the sword is burning.</summary>
    void ExplodeFire();

    /// <summary>Puts the fire out without an explosion.</summary>
    void DisponseFire();
}

/// <summary>Something in the air on which the hero can stand, for example a sword.</summary>
public interface ITreadSwordMsgHandler
{
    /// <summary>Moves the object to the transform within this many seconds, to carry the hero there.</summary>
    void turnToTreadState(SceneObject transform, float duration);
    /// <summary>Called when the hero steps off the object.</summary>
    void turnOutTreadState();
}

/// <summary>Something that bends grass and leaves.</summary>
public interface IEnvironmentAffectHandler
{
    /// <summary>
    /// Returns how the object bends grass around it: affectDireNormali is the direction and strength of the push, at most 1 per
    /// axis, radius its reach. The result is true if the reach is a circle, false if it is a width. canDestory isn't used.
    /// </summary>
    bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory);
}
