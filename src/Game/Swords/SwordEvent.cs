namespace Vorlane;

// What a sword's machine is told, and what comes with it. Payloads that come every frame are made once and filled again.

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
        /// From the blade to where its holder wants it.
        public Vector2 posVec;
        public Vector2 force;
    }

    /// Without move parameters it flies straight.
    public sealed record ShootParam(Vector2 destPos, float forceMagnitude, float delayTime, bool rotateFixDelay,
        PureMoveAbility.moveParam? moveparam);

    public sealed record ReboundParam(Vector2 impactDire, float normalizedForce, float normalizedTorqueForce);

    /// Absolute: it stops at once and cannot turn.
    public sealed record FreezeParam(bool absolute);

    /// Where the hero stands on it.
    public sealed record TreadParam(SceneObject transform, float duration);
}
