namespace Vorlane;

// The part of SwordStream with SwordCatchInfo, which describes a held sword.
public sealed partial class SwordStream
{
    /// <summary>
    /// A sword that a stroke holds, and how it circles its place there. catchToStreamStartDist is its distance from the finger
    /// when it was caught, along the line. settings gives the ranges of its random movement.
    /// </summary>
    public sealed class SwordCatchInfo(Sword sword, float catchToStreamStartDist, StreamData settings)
    {
        public readonly Sword sword = sword;

        /// <summary>Distance from the finger at which the sword was caught, along the line, in units.</summary>
        public readonly float catchToStreamStartDist = catchToStreamStartDist;

        /// <summary>The force that lets the sword circle its place. It turns in each physics step.</summary>
        public Vector2 circleVec = MathUtil.rotateByAngle(
            new(random.Range(settings.circleVecLowLimit, settings.circleVecUpperLimit), 0), random.Range(0f, 359f));

        /// <summary>Angle by which circleVec turns in each physics step, in degrees.</summary>
        public readonly float circleAngleStep = random.Range(settings.circleAngleStepLowLimit, settings.circleAngleStepUpperLimit);

        /// <summary>The force that pushes the sword aside for a moment after a split, to separate it from the new swords. Otherwise zero.</summary>
        public Vector2 duplicateSuccessForce;

        /// <summary>Seconds for which duplicateSuccessForce has already acted.</summary>
        public float duplicateSuccessCurWait;

        /// <summary>How steeply the sword's target lies above it, from 0 (level or below) to 1 (straight above).</summary>
        public float upwardAim;

        float heldTime, timeOutOfGround;

        /// <summary>True once the sword has been held outside of the ground for a moment. If it were shot earlier, it would fall back.</summary>
        public bool isReadyToShoot => timeOutOfGround > .08f;

        /// <summary>
        /// True shortly after the catch, until the sword can be shot. False after 0.3 seconds, even if the sword is still stuck
        /// in the ground, so that the stroke doesn't wait for it any longer.
        /// </summary>
        public bool isBeingPulledOut => !isReadyToShoot && heldTime < .3f;

        /// <summary>Measures how long the sword has been out of the ground. Called in each physics step.</summary>
        public void updateGroundState()
        {
            heldTime += Time.Delta;
            timeOutOfGround = sword.isHeldInGround ? 0 : timeOutOfGround + Time.Delta;
        }

        static RandomSource random => App.Current.Random;
    }
}
