namespace Vorlane;

/// <summary>Something that cuts like a sword: a flying sword, the ridden one, or a blade of a skill.</summary>
public interface ISword : IDamageProvider, IFireHolder
{
    /// <summary>The type of the sword, which decides what happens when it collides with others.</summary>
    SwordType type { get; }

    /// <summary>
    /// Despite its name, the velocity of a flying or ridden sword, in world units per second. For the blade of a skill only a
    /// direction, or zero.
    /// </summary>
    Vector2 moveDir { get; }

    /// <summary>The side for which the sword fights. It hurts only the other side, and nobody if it is neutral.</summary>
    Team curTeam { get; }

    /// <summary>
    /// Called when the sword collides with another one. Must only change this sword, because the other one is called, too. other:
    /// the other sword's collision detector. me: that of this sword.
    /// </summary>
    void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me);

    /// <summary>
    /// Returns true if the sword can hurt a target now. instanceID: Id of the target's object. extraData: a bool, which is false
    /// if the target is a ghost, and otherwise true. Ordinary swords can't hurt ghosts.
    /// </summary>
    bool canHurtObject(int instanceID, object? extraData);

    /// <summary>Called after the sword has hit a target, but not if that was the hero. instanceID is the Id of the target's object.</summary>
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

    /// <summary>
    /// If the object is burning, triggers an explosion that hurts enemies. The fire then ends, but heavy and ridden swords burn
    /// on.
    /// </summary>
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

/// <summary>
/// Something that bends grass and leaves, such as a flying sword or a gust of wind. Its method tells where it is, and how
/// strongly it pushes.
/// </summary>
public interface IEnvironmentAffectHandler
{
    /// <summary>
    /// Tells how the object bends grass. pos: its world position. affectDireNormali: direction and strength of its push, up to 1
    /// on each axis. radius: how far the push reaches, in units. canDestory has no effect. Returns true if the object bends grass
    /// less from high above.
    /// </summary>
    bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory);
}
