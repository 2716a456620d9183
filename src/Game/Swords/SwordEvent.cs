namespace Vorlane;

// The part of Sword with the messages to its state machine. Those that are sent every frame are reused.
public sealed partial class Sword
{
    /// <summary>
    /// A message to the state machine of a sword: eventID is what happens, eventData the details or null. Sent by the methods of
    /// the sword.
    /// </summary>
    public readonly record struct SwordEvent(SwordEvent.ID eventID, object? eventData)
    {
        /// <summary>
        /// What happens to the sword. freeze: it gets stuck in the ground. exitFreezeSub: it comes out of the ground.
        /// controlForce: its holder pulls it. free: its holder releases it. rebound: it is knocked away. treadIn, treadOut: it
        /// becomes a step for the hero, and is no longer one.
        /// </summary>
        public enum ID { tryToCatch, catchDirectly, freeze, exitFreezeSub, controlForce, free, shoot, rebound, treadIn, treadOut, dead }
    }

    /// <summary>An attempt to catch a sword: how strong the catcher is, how long the catch takes, and for whom.</summary>
    public sealed class CatchForceParam
    {
        /// <summary>Strength of the catcher. A sword can't be taken from a stronger holder.</summary>
        public ControlPower controlPower;
        /// <summary>catchSecond: seconds that the catch takes if catchRatio is 1. catchRatio: factor for how fast it progresses.</summary>
        public float catchSecond, catchRatio;
        /// <summary>Who holds the sword after the catch.</summary>
        public Holder holder;
    }

    /// <summary>Result of an attempt to catch a sword.</summary>
    public sealed class CatchForceReturn
    {
        /// <summary>True once the sword is caught.</summary>
        public bool haveCatch;
        /// <summary>Progress of the catch, from 0 to 1.</summary>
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
    /// A shot at destPos. forceMagnitude is a fraction of the maximum force, delayTime the seconds before the flight. With
    /// rotateFixDelay, the sword turns gradually meanwhile. moveparam is a curved path; null means a straight one.
    /// </summary>
    public sealed record ShootParam(Vector2 destPos, float forceMagnitude, float delayTime, bool rotateFixDelay,
        PureMoveAbility.moveParam? moveparam);

    /// <summary>
    /// How a sword is knocked away: impactDire is the direction, normalizedForce and normalizedTorqueForce are the strength of
    /// the push and of the spin, from 0 to 1.
    /// </summary>
    public sealed record ReboundParam(Vector2 impactDire, float normalizedForce, float normalizedTorqueForce);

    /// <summary>How a sword gets stuck. If absolute, it stops at once and can't rotate.</summary>
    public sealed record FreezeParam(bool absolute);

    /// <summary>Where the hero will step on a sword: the sword moves to the position and angle of transform within duration seconds.</summary>
    public sealed record TreadParam(SceneObject transform, float duration);
}
