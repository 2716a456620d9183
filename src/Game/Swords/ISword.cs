namespace Vorlane;

/// <summary>
/// Something that cuts like a sword: a flying sword, the ridden one, or a blade of a skill. Its targets call canHurtObject before
/// they take damage from it, and afterHurtObject afterwards.
/// </summary>
public interface ISword : IDamageProvider, IFireHolder
{
    /// <summary>The type of the sword, which decides what happens when it collides with others.</summary>
    SwordType type { get; }

    /// <summary>Velocity of a flying or ridden sword, in units per second. For the blade of a skill only a direction, or zero.</summary>
    Vector2 moveDir { get; }
    /// <summary>The side for which the sword fights. It hurts only the other side, and nobody if it is neutral.</summary>
    Team curTeam { get; }

    /// <summary>
    /// Called when the sword collides with another one. Must only change this sword, because the other one is called, too. other
    /// and me are the collision detectors of the other sword and of this one.
    /// </summary>
    void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me);

    /// <summary>
    /// Returns true if the sword can hurt a target now. instanceID is the Id of the target's object. extraData must be a bool:
    /// false for a ghost, which ordinary swords pass through, and true for everything else.
    /// </summary>
    bool canHurtObject(int instanceID, object? extraData);
    /// <summary>Called after a target has taken damage from the sword. instanceID is the Id of the target's object.</summary>
    void afterHurtObject(int instanceID);

    /// <summary>
    /// Called when the sword enters a gravity field. The field catches flying swords by itself, so this is for other reactions:
    /// some blades of skills vanish.
    /// </summary>
    void CatchByGravityField();
}

/// <summary>Something that the fire talisman can set on fire.</summary>
public interface IFireHolder
{
    /// <summary>Sets the sword on fire, so that it explodes when it hits.</summary>
    void GenerateFire();
    /// <summary>Triggers an explosion that hurts enemies, if the sword is burning. Heavy and ridden swords burn on afterwards.</summary>
    void ExplodeFire();

    /// <summary>Puts the fire out without an explosion.</summary>
    void DisponseFire();
}

/// <summary>A sword that can stop in the air, so that the hero can step on it.</summary>
public interface ITreadSwordMsgHandler
{
    /// <summary>Moves the sword to the position and angle of transform within duration seconds. The hero can then stand on it.</summary>
    void turnToTreadState(SceneObject transform, float duration);
    /// <summary>Called when the hero has stepped off the sword, which then no longer stays in its place.</summary>
    void turnOutTreadState();
}

/// <summary>Something that bends grass and leaves.</summary>
public interface IEnvironmentAffectHandler
{
    /// <summary>
    /// Tells how the object bends grass. pos: its position in the world. affectDireNormali: direction and strength of its push,
    /// with up to 1 on each axis. radius: how far the push reaches. Returns true if an object high above the grass bends it less,
    /// and false if its height doesn't matter. canDestory has no effect.
    /// </summary>
    bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory);
}
