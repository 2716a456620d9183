namespace Vorlane;

public sealed partial class SwordStream
{
    /// <summary>A sword that is held by a stroke.</summary>
    public sealed class SwordCatchInfo(Sword sword, float catchToStreamStartDist, StreamData settings)
    {
        public readonly Sword sword = sword;

        /// <summary>Distance from the finger along the line at which the sword was caught.</summary>
        public readonly float catchToStreamStartDist = catchToStreamStartDist;

        /// <summary>The force that lets the sword circle.</summary>
        public Vector2 circleVec = MathUtil.rotateByAngle(
            new(dice.Range(settings.circleVecLowLimit, settings.circleVecUpperLimit), 0), dice.Range(0f, 359f));

        /// <summary>Degrees by which circleVec turns in each physics step.</summary>
        public readonly float circleAngleStep = dice.Range(settings.circleAngleStepLowLimit, settings.circleAngleStepUpperLimit);

        /// <summary>The force that pushes the sword aside for a short time after a split.</summary>
        public Vector2 duplicateSuccessForce;

        /// <summary>Seconds for which duplicateSuccessForce has already acted.</summary>
        public float duplicateSuccessCurWait;

        /// <summary>How steeply the sword aims upwards, from 0 (level or down) to 1 (straight up).</summary>
        public float upwardAim;

        float heldTime, timeOutOfGround;

        /// <summary>True once the sword has been out of the ground for a moment. If it is shot earlier, it falls back.</summary>
        public bool isReadyToShoot => timeOutOfGround > .08f;

        /// <summary>True while the sword is expected to come out of the ground. Some are stuck so firmly that they never do.</summary>
        public bool isBeingPulledOut => !isReadyToShoot && heldTime < .3f;

        /// <summary>Measures how long the sword has been out of the ground. Called in each physics step.</summary>
        public void updateGroundState()
        {
            heldTime += Time.Delta;
            timeOutOfGround = sword.isStuck ? 0 : timeOutOfGround + Time.Delta;
        }

        static RandomSource dice => App.Current.Random;
    }
}
