namespace Vorlane;

// The part of SwordStream with SwordCatchInfo, which describes a held sword.
public sealed partial class SwordStream
{
    /// <summary>
    /// A sword that a stroke holds, and the force that lets it circle around its place on the line. catchToStreamStartDist: the
    /// sword's distance from the finger along the line, when it was caught. settings: gives the ranges of its random movement.
    /// </summary>
    public sealed class SwordCatchInfo(Sword sword, float catchToStreamStartDist, StreamData settings)
    {
        public readonly Sword sword = sword;

        /// <summary>
        /// The sword's distance from the finger along the line, in world units. Measured when the sword was caught, and not
        /// updated later.
        /// </summary>
        public readonly float catchToStreamStartDist = catchToStreamStartDist;

        /// <summary>The force that lets the sword circle around its place on the line. It turns in each physics step.</summary>
        public Vector2 circleVec = MathUtil.rotateByAngle(
            new(random.Range(settings.circleVecLowLimit, settings.circleVecUpperLimit), 0), random.Range(0f, 359f));

        /// <summary>Angle by which the circling force (circleVec) turns in each physics step, in degrees.</summary>
        public readonly float circleAngleStep = random.Range(settings.circleAngleStepLowLimit, settings.circleAngleStepUpperLimit);

        /// <summary>The force that pushes the sword aside for a moment after a split, to separate it from the new swords. Otherwise zero.</summary>
        public Vector2 duplicateSuccessForce;

        /// <summary>
        /// When a held sword has split into several, they are pushed apart for a moment. This is how many seconds
        /// duplicateSuccessForce has already pushed this one.
        /// </summary>
        public float duplicateSuccessCurWait;

        /// <summary>
        /// How steeply the sword points up to its target, from 0 (level or down) to 1 (straight up). A heavy sword that points up
        /// is held higher above the ground, because its hilt needs room.
        /// </summary>
        public float upwardAim;

        float heldTime, timeOutOfGround;

        /// <summary>True once the sword has been held outside of the ground for a moment. If it were shot earlier, it would fall back.</summary>
        public bool isReadyToShoot => timeOutOfGround > .08f;

        /// <summary>True while the sword is still being pulled out of the ground. The stroke waits for the sword before it shoots.</summary>
        public bool isBeingPulledOut => !isReadyToShoot && heldTime < .3f;

        /// <summary>
        /// Called in each physics step. Measures how long the sword has been out of the ground. The time starts again if the
        /// sword gets stuck again.
        /// </summary>
        public void updateGroundState()
        {
            heldTime += Time.Delta;
            timeOutOfGround = sword.isHeldInGround ? 0 : timeOutOfGround + Time.Delta;
        }

        static RandomSource random => App.Current.Random;
    }
}
