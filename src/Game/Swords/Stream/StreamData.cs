namespace Vorlane;

/// <summary>
/// Settings of a sword stream at one skill level: how the stroke that the player draws catches, holds and shoots swords. Lengths
/// are in units, times in seconds.
/// </summary>
public sealed class StreamData : DataAsset
{
    /// <summary>normal: the stream catches only light swords. heavy: it catches one heavy sword, and some light ones.</summary>
    public enum StreamType { normal, heavy }

    /// <summary>Whether the stream catches only light swords (normal), or a heavy one and some light ones (heavy).</summary>
    public StreamType streamType;

    /// <summary>
    /// Distance between a held sword and its place on the stroke at which the sword is pulled with full force and speed, in
    /// units. Closer swords are pulled more gently. Shots at targets closer than this also start earlier.
    /// </summary>
    public float calcuMaxDist = 10;

    /// <summary>maxForce: maximum force on a held sword. retainForceRatio: fraction of it that acts even if the sword is in its place.</summary>
    public float maxForce = 10, retainForceRatio = .1f;

    /// <summary>
    /// maxSpeed: maximum speed of a held sword, in units per second. retainSpeedRatio: fraction of it that is allowed even if the
    /// sword is in its place.
    /// </summary>
    public float maxSpeed = 13, retainSpeedRatio = .01f;

    /// <summary>
    /// circleVecLowLimit and circleVecUpperLimit: range of the force that lets held swords circle their places. Each sword gets a
    /// random one. retainCircleVecRatio: fraction of it that acts even if the sword is in its place.
    /// </summary>
    public float circleVecLowLimit = 1, circleVecUpperLimit = 3, retainCircleVecRatio = .1f;

    /// <summary>Range of the angle by which the circling force turns in each physics step, in degrees. Each sword gets a random one.</summary>
    public float circleAngleStepLowLimit = 3, circleAngleStepUpperLimit = 5;

    /// <summary>
    /// shootMaxSpeed: maximum speed of a shot, in units per second. shootMaxPower: its maximum force. shootForceNormali: fraction
    /// of that force that is used, from 0 to 1.
    /// </summary>
    public float shootMaxSpeed = 13, shootMaxPower = 100, shootForceNormali = 1;

    /// <summary>Range of the random time for which a sword turns to its target before it flies, in seconds. Shorter for close targets.</summary>
    public float shootDelayTimeLowLimit = .05f, shootDelayTimeUpperLimit = .4f;

    /// <summary>
    /// catchDist: distance from the stroke up to which swords are caught, in units. The others: seconds that it takes to catch
    /// free swords and those of enemies at that distance, down to half as long right at the stroke.
    /// </summary>
    public float catchDist = 5, catchFreeSwordSecond = .3f, catchEnemySwordSecond = .5f;

    /// <summary>Maximum number of segments of the line behind the finger.</summary>
    public int segmentMaxNum = 8;

    /// <summary>Length of one segment of the line behind the finger, in units.</summary>
    public float segmentLength = 1.2f;

    /// <summary>
    /// judgeFlexGapSecond: seconds after which the line behind the finger begins to shrink from its tail. flexUpdateDist: length
    /// that it then loses in each frame, in units.
    /// </summary>
    public float judgeFlexGapSecond = 1.2f, flexUpdateDist = .2f;

    /// <summary>
    /// aimMovePointDist: maximum distance of a target from the finger, in units. aimTime: seconds in which the crosshair at a
    /// target closes.
    /// </summary>
    public float aimMovePointDist = 8, aimTime = 1;

    /// <summary>
    /// Seconds until one of the held swords splits: the first value while one sword is held, the second while two are, and so on.
    /// If more swords are held than there are values, none splits.
    /// </summary>
    public float[] duplicateLimitSecondArray = [];

    /// <summary>Number of new swords that a split adds to the original one.</summary>
    public int everySwordDuplicateNum = 1;
    /// <summary>True if the first held sword splits again and again, which adds new ones.</summary>
    public bool canDuplicate = true;

    /// <summary>
    /// damage: damage of a held sword. shootDamage: that of a shot from a stroke that has lasted half a second or more. Shots
    /// from shorter strokes do less.
    /// </summary>
    public int damage = 25, shootDamage = 50;

    /// <summary>How the stream treats heavy swords. Null if it can't catch any.</summary>
    public StreamHeavyData? heavyData;

    /// <summary>Settings for the light swords that a heavy stream holds. If null, the settings of the heavy stream apply to them, too.</summary>
    public StreamData? heavyCatchLightSwordData;

    /// <summary>
    /// Factors for the forces and speeds of the light swords in a heavy stream: heavyCatchLightSwordForceScale while they are
    /// held, heavyCatchLightSwordShootScale when they are shot. Without heavyCatchLightSwordData, they have no effect.
    /// </summary>
    public float heavyCatchLightSwordForceScale, heavyCatchLightSwordShootScale;

    /// <summary>Number of held swords at which splitting stops. Also the number of slots in the display.</summary>
    public int duplicateCap => duplicateLimitSecondArray.Length + 1;
    /// <summary>
    /// True if one hit of a shot heavy sword can do the damage of several hits: as many as the target needs to die. Each of them
    /// costs a life.
    /// </summary>
    public bool shootSaturation => heavyData?.shootSaturation == true;

    /// <summary>
    /// Returns a copy whose values can be changed without changing the loaded settings. Its arrays and nested settings are still
    /// those of the original.
    /// </summary>
    public StreamData Copy() => (StreamData)MemberwiseClone();
}

/// <summary>How a sword stream treats heavy swords, and how the hero rides on one.</summary>
public sealed class StreamHeavyData : DataAsset
{
    /// <summary>Number of hits after which a heavy sword of the hero breaks. Also the number of lives of the ridden sword.</summary>
    public int hitTime = 2;

    /// <summary>
    /// YujianRecover: lives that the ridden sword regains per second. YujianNormalSpeedFactor and YujianSpeedInBlackHoleFactor:
    /// factors for its speed outside and inside of gravity fields.
    /// </summary>
    public float YujianRecover = .1f, YujianNormalSpeedFactor = 1, YujianSpeedInBlackHoleFactor = .3f;

    /// <summary>
    /// How a heavy sword bounces back after a hit. shootReboundDegree: angle between its way back and the way it came, in
    /// degrees. shootReboundForce: impulse after a shot. dragReboundFrce: impulse while the sword is held.
    /// </summary>
    public float shootReboundDegree, shootReboundForce, dragReboundFrce;

    /// <summary>
    /// If true, one hit of a shot heavy sword can do the damage of several hits: as many as the target needs to die. Each of them
    /// costs a life. If false, a hit costs one life.
    /// </summary>
    public bool shootSaturation;
}
