namespace Vorlane;

/// <summary>How a sword stream catches, holds and shoots swords at one skill level. Lengths are in units, times in seconds.</summary>
public sealed class StreamData : DataAsset
{
    public enum StreamType { normal, heavy }

    public StreamType streamType;

    /// <summary>Held swords that are at least this far from their position on the stroke are pulled with full force and speed.</summary>
    public float calcuMaxDist = 10;

    /// <summary>Greatest force on a held sword, and the fraction of it that is used at any distance.</summary>
    public float maxForce = 10, retainForceRatio = .1f;

    /// <summary>Greatest speed of a held sword, and the fraction of it that is allowed at any distance.</summary>
    public float maxSpeed = 13, retainSpeedRatio = .01f;

    /// <summary>
    /// Range of the force that lets held swords circle their positions, and the fraction of it that is used at any distance.
    /// </summary>
    public float circleVecLowLimit = 1, circleVecUpperLimit = 3, retainCircleVecRatio = .1f;

    /// <summary>Range of the angle by which that force turns in each physics step, in degrees.</summary>
    public float circleAngleStepLowLimit = 3, circleAngleStepUpperLimit = 5;

    public float shootMaxSpeed = 13, shootMaxPower = 100, shootForceNormali = 1;

    /// <summary>Range of the time in which a sword turns to its target before it flies. Closer targets need less.</summary>
    public float shootDelayTimeLowLimit = .05f, shootDelayTimeUpperLimit = .4f;

    /// <summary>
    /// Distance from the stroke at which swords are caught, and how long that takes for free swords and for those of enemies.
    /// Directly at the stroke it takes half as long.
    /// </summary>
    public float catchDist = 5, catchFreeSwordSecond = .3f, catchEnemySwordSecond = .5f;

    /// <summary>Greatest number of segments of the line behind the finger.</summary>
    public int segmentMaxNum = 8;

    /// <summary>Length of one segment of the line.</summary>
    public float segmentLength = 1.2f;

    /// <summary>Time after which the line shrinks from its tail, and length that it loses per frame then.</summary>
    public float judgeFlexGapSecond = 1.2f, flexUpdateDist = .2f;

    /// <summary>Distance from the finger at which targets are aimed at, and time in which their crosshairs close.</summary>
    public float aimMovePointDist = 8, aimTime = 1;

    /// <summary>Time until a sword splits while one, two, three … are held. Splitting stops when there is no further entry.</summary>
    public float[] duplicateLimitSecondArray = [];

    /// <summary>Number of new swords for each split.</summary>
    public int everySwordDuplicateNum = 1;
    public bool canDuplicate = true;

    /// <summary>Damage of a held sword, and that of a shot with full force.</summary>
    public int damage = 25, shootDamage = 50;

    public StreamHeavyData? heavyData;

    /// <summary>Settings for light swords in a heavy stream. If null, the settings of the stream are used.</summary>
    public StreamData? heavyCatchLightSwordData;

    /// <summary>Factors for the forces and speeds of these light swords, while they are held and when they are shot.</summary>
    public float heavyCatchLightSwordForceScale, heavyCatchLightSwordShootScale;

    /// <summary>Number of held swords at which splitting stops. Also the number of slots in the display.</summary>
    public int duplicateCap => duplicateLimitSecondArray.Length + 1;
    public bool shootSaturation => heavyData?.shootSaturation == true;

    /// <summary>Returns a copy that can be changed at run time.</summary>
    public StreamData Copy() => (StreamData)MemberwiseClone();
}

/// <summary>How a stream treats heavy swords, and how the hero rides on one.</summary>
public sealed class StreamHeavyData : DataAsset
{
    /// <summary>Number of hits that a heavy sword survives in the hero's hand.</summary>
    public int hitTime = 2;

    /// <summary>Lives that the ridden sword regains per second, and factors for its speed: outside of gravity fields and inside.</summary>
    public float YujianRecover = .1f, YujianNormalSpeedFactor = 1, YujianSpeedInBlackHoleFactor = .3f;

    /// <summary>
    /// Rebound of a heavy sword after a hit: deviation from its path in degrees, and impulse after a shot and while it is held.
    /// </summary>
    public float shootReboundDegree, shootReboundForce, dragReboundFrce;

    /// <summary>If true, a shot spends as many of these hits as it takes to defeat its target.</summary>
    public bool shootSaturation;
}
