namespace Vorlane;

public sealed partial class SwordStream
{
    /// A sword on the stroke.
    public sealed class SwordCatchInfo(Sword sword, float catchToStreamStartDist, StreamData settings)
    {
        public readonly Sword sword = sword;

        /// Its place, counted from the finger.
        public readonly float catchToStreamStartDist = catchToStreamStartDist;

        /// The force that makes it circle, and by how much that turns in a step.
        public Vector2 circleVec = MathUtil.rotateByAngle(
            new(dice.Range(settings.circleVecLowLimit, settings.circleVecUpperLimit), 0), dice.Range(0f, 359f));
        public readonly float circleAngleStep = dice.Range(settings.circleAngleStepLowLimit, settings.circleAngleStepUpperLimit);

        /// Drives it aside after a split, for a short while.
        public Vector2 duplicateSuccessForce;
        public float duplicateSuccessCurWait;

        /// How steeply up its target lies, from 0 to 1.
        public float upwardAim;

        float heldTime, timeOutOfGround;

        /// One that is sent too soon falls back into the ground.
        public bool isReadyToShoot => timeOutOfGround > .08f;

        /// Some stick so that they never do.
        public bool isBeingPulledOut => !isReadyToShoot && heldTime < .3f;

        /// In each physics step.
        public void updateGroundState()
        {
            heldTime += Time.Delta;
            timeOutOfGround = sword.isStuck ? 0 : timeOutOfGround + Time.Delta;
        }

        static RandomSource dice => App.Current.Random;
    }
}
