namespace Vorlane;

// Messages to the state machine of a sword, with their payloads. Those that are sent every frame are reused.

public sealed partial class Sword
{
    public readonly record struct SwordEvent(SwordEvent.ID eventID, object? eventData)
    {
        public enum ID { tryToCatch, catchDirectly, freeze, exitFreezeSub, controlForce, free, shoot, rebound, treadIn, treadOut, dead }
    }

    public sealed class CatchForceParam
    {
        public ControlPower controlPower;
        public float catchSecond, catchRatio;
        public Holder holder;
    }

    public sealed class CatchForceReturn
    {
        public bool haveCatch;
        public float catchDegree;
    }

    public sealed class ControlParam
    {
        /// <summary>Offset from the sword's head to where its holder wants it.</summary>
        public Vector2 posVec;
        public Vector2 force;
    }

    /// <summary>Without moveparam, the sword flies straight.</summary>
    public sealed record ShootParam(Vector2 destPos, float forceMagnitude, float delayTime, bool rotateFixDelay,
        PureMoveAbility.moveParam? moveparam);

    public sealed record ReboundParam(Vector2 impactDire, float normalizedForce, float normalizedTorqueForce);

    /// <summary>If absolute, the sword stops at once and can't rotate.</summary>
    public sealed record FreezeParam(bool absolute);

    /// <summary>Where the sword carries the hero, and how many seconds it takes to get there.</summary>
    public sealed record TreadParam(SceneObject transform, float duration);
}
