namespace Vorlane;

/// <summary>
/// Something that cuts like a sword: a flying sword, the ridden one, or a blade of a skill. Its targets call canHurtObject before
/// they take damage from it, and afterHurtObject afterwards.
/// </summary>
public interface ISword : IDamageProvider, IFireHolder
{
    /// <summary>The type of the sword, which decides what happens when it collides with others.</summary>
    SwordType type { get; }

    /// <summary>Current velocity, in units per second.</summary>
    Vector2 moveDir { get; }
    /// <summary>The side for which the sword fights. It hurts only the other side, and nobody if it is neutral.</summary>
    Team curTeam { get; }

    /// <summary>
    /// Called when the sword collides with another one. Both swords are called, so each of them changes only itself. other and me
    /// are their collision detectors.
    /// </summary>
    void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me);

    /// <summary>
    /// Returns true if the sword can hurt the object with this id now. extraData is a bool: false for a ghost, which ordinary
    /// swords pass through, and true for everything else.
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
    /// <summary>Sets the sword on fire, so that it explodes when it hits.</summary>
    void GenerateFire();
    /// <summary>If the sword is burning, triggers an explosion that hurts enemies.</summary>
    void ExplodeFire();

    /// <summary>Puts the fire out without an explosion.</summary>
    void DisponseFire();
}

/// <summary>Something in the air on which the hero can stand, for example a sword.</summary>
public interface ITreadSwordMsgHandler
{
    /// <summary>Moves the object to the position and angle of transform within duration seconds, where the hero can then stand on it.</summary>
    void turnToTreadState(SceneObject transform, float duration);
    /// <summary>Called when the hero has stepped off the object, which no longer has to stay in its place.</summary>
    void turnOutTreadState();
}

/// <summary>Something that bends grass and leaves.</summary>
public interface IEnvironmentAffectHandler
{
    /// <summary>
    /// Tells how the object bends grass. pos is its position in the world, affectDireNormali the direction and strength of its
    /// push, with up to 1 on each axis, and radius how far the push reaches: in a circle if the result is true, only to the left
    /// and right if it is false. canDestory has no effect.
    /// </summary>
    bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory);
}
