namespace Vorlane;

/// How a sword stream catches, holds and shoots at one of its levels. Lengths are world units, times seconds.
public sealed class StreamData : DataAsset
{
    public enum StreamType { normal, heavy }

    public StreamType streamType;

    /// How far from its place a held sword is pulled with all force, and may fly at full speed. Nearer ones less, down to the ratios.
    public float calcuMaxDist = 10;
    public float maxForce = 10, retainForceRatio = .1f;
    public float maxSpeed = 13, retainSpeedRatio = .01f;

    /// The force that lets held swords circle their places, and how many degrees it turns in a physics step.
    public float circleVecLowLimit = 1, circleVecUpperLimit = 3, retainCircleVecRatio = .1f;
    public float circleAngleStepLowLimit = 3, circleAngleStepUpperLimit = 5;

    public float shootMaxSpeed = 13, shootMaxPower = 100, shootForceNormali = 1;
    public float shootDelayTimeLowLimit = .05f, shootDelayTimeUpperLimit = .4f;

    /// A stroke takes hold of what lies this near to it, and has caught it after this time; half of it at the stroke itself.
    public float catchDist = 5, catchFreeSwordSecond = .3f, catchEnemySwordSecond = .5f;

    /// The stroke's line: how many pieces stay behind the finger, and how long each is.
    public int segmentMaxNum = 8;
    public float segmentLength = 1.2f;

    /// Seconds after which its end is drawn in, and by what length in each frame.
    public float judgeFlexGapSecond = 1.2f, flexUpdateDist = .2f;

    /// Targets this near to the finger are aimed at, and their marks close within this time.
    public float aimMovePointDist = 8, aimTime = 1;

    /// How long one sword takes to split while one, two, three … are held: so they become one more than there are times.
    public float[] duplicateLimitSecondArray = [];
    public int everySwordDuplicateNum = 1;
    public bool canDuplicate = true;

    public int damage = 25, shootDamage = 50;

    public StreamHeavyData? heavyData;

    /// What holds for light swords in a heavy stream. The scales are parts of its forces and speeds.
    public StreamData? heavyCatchLightSwordData;
    public float heavyCatchLightSwordForceScale, heavyCatchLightSwordShootScale;

    /// The most swords that splitting can bring about, and so the number of places in the display.
    public int duplicateCap => duplicateLimitSecondArray.Length + 1;
    public bool shootSaturation => heavyData?.shootSaturation == true;

    /// One of its own, to be changed in play.
    public StreamData Copy() => (StreamData)MemberwiseClone();
}

/// What a stream does with heavy swords, and how the hero rides on one.
public sealed class StreamHeavyData : DataAsset
{
    /// The hits that a heavy sword in the hero's hand survives.
    public int hitTime = 2;

    public float YujianRecover = .1f, YujianNormalSpeedFactor = 1, YujianSpeedInBlackHoleFactor = .3f;
    public float shootReboundDegree, shootReboundForce, dragReboundFrce;

    /// A shot spends just as many of its hits as its target needs to fall.
    public bool shootSaturation;
}
