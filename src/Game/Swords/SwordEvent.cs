namespace Vorlane;

// The part of Sword with the messages to its state machine. Messages that are sent every frame are reused.
public sealed partial class Sword
{
    /// <summary>
    /// A message to the state machine of a sword: eventID is what happens, eventData the details or null. Sent by the methods of
    /// the sword.
    /// </summary>
    public readonly record struct SwordEvent(SwordEvent.ID eventID, object? eventData)
    {
        /// <summary>
        /// What happens to the sword. freeze, exitFreezeSub: it gets stuck in the ground, or comes out. controlForce: its holder
        /// pulls it. free: its holder releases it. rebound: it is knocked away. treadIn, treadOut: the hero steps on it, or off.
        /// </summary>
        public enum ID { tryToCatch, catchDirectly, freeze, exitFreezeSub, controlForce, free, shoot, rebound, treadIn, treadOut, dead }
    }

    /// <summary>An attempt to catch a sword: how strong the catcher is, how long the catch takes, and who gets the sword.</summary>
    public sealed class CatchForceParam
    {
        /// <summary>Strength of the catcher. A sword can't be taken from a stronger holder.</summary>
        public ControlPower controlPower;

        /// <summary>catchSecond: seconds that the catch takes. catchRatio: speed of the catch, where 2 halves the time.</summary>
        public float catchSecond, catchRatio;

        /// <summary>Who holds the sword after the catch.</summary>
        public Holder holder;
    }

    /// <summary>Result of an attempt to catch a sword: whether it is caught now, and how far the catch has progressed.</summary>
    public sealed class CatchForceReturn
    {
        /// <summary>True once the sword is caught.</summary>
        public bool haveCatch;

        /// <summary>Progress of the catch, from 0 to 1, and 0 again once the sword is caught.</summary>
        public float catchDegree;
    }

    /// <summary>How the holder pulls a sword in this physics step.</summary>
    public sealed class ControlParam
    {
        /// <summary>Offset from the sword's head to where its holder wants it.</summary>
        public Vector2 posVec;

        /// <summary>Force that acts on the sword.</summary>
        public Vector2 force;
    }

    /// <summary>
    /// A shot at destPos. forceMagnitude: fraction of the maximum force. delayTime: seconds before the flight. rotateFixDelay:
    /// true if the sword turns gradually during that time. moveparam: a curved path, or null for a straight one.
    /// </summary>
    public sealed record ShootParam(Vector2 destPos, float forceMagnitude, float delayTime, bool rotateFixDelay,
        PureMoveAbility.moveParam? moveparam);

    /// <summary>
    /// How a sword is knocked away: impactDire is the direction, normalizedForce and normalizedTorqueForce are the strength of
    /// the push and of the spin, from 0 to 1.
    /// </summary>
    public sealed record ReboundParam(Vector2 impactDire, float normalizedForce, float normalizedTorqueForce);

    /// <summary>
    /// How a sword gets stuck in the ground. absolute: if true, the sword stops at once and can't rotate. If false, a high drag
    /// slows it down.
    /// </summary>
    public sealed record FreezeParam(bool absolute);

    /// <summary>
    /// Tells a sword where the hero will step on it. The sword moves to the position and angle of transform within duration
    /// seconds.
    /// </summary>
    public sealed record TreadParam(SceneObject transform, float duration);
}
