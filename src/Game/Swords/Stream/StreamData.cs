namespace Vorlane;

/// <summary>
/// Settings of a sword stream at one skill level: how the stroke that the player draws catches, holds and shoots swords. Lengths
/// are in world units, times in seconds.
/// </summary>
public sealed class StreamData : DataAsset
{
    /// <summary>normal: the stream catches only light swords. heavy: it catches one heavy sword, and some light ones.</summary>
    public enum StreamType { normal, heavy }

    /// <summary>Whether the stream catches only light swords (normal), or a heavy one and some light ones (heavy).</summary>
    public StreamType streamType;

    /// <summary>
    /// A distance in units. Held swords that are at least this far from their place on the stroke are pulled with full force, and
    /// closer ones more gently. Swords that are shot at a closer target also wait less before they fly.
    /// </summary>
    public float calcuMaxDist = 10;

    /// <summary>
    /// maxForce: maximum force that pulls a held sword to its place on the stroke. The force gets weaker as the sword gets
    /// closer. retainForceRatio: fraction of maxForce below which the force never falls.
    /// </summary>
    public float maxForce = 10, retainForceRatio = .1f;

    /// <summary>
    /// The speed limit of a held sword gets lower near the sword's place on the stroke. maxSpeed: the full limit, in units per
    /// second. retainSpeedRatio: the lowest limit, as a fraction of maxSpeed.
    /// </summary>
    public float maxSpeed = 13, retainSpeedRatio = .01f;

    /// <summary>
    /// A random force lets each held sword circle its place on the stroke. circleVecLowLimit, circleVecUpperLimit: range of this
    /// force. retainCircleVecRatio: the fraction of the force that remains close to that place.
    /// </summary>
    public float circleVecLowLimit = 1, circleVecUpperLimit = 3, retainCircleVecRatio = .1f;

    /// <summary>
    /// Each held sword circles its place on the stroke, moved by a force that turns. In each physics step the force turns by an
    /// angle between these two limits, in degrees. The angle is random for each sword, and then stays the same.
    /// </summary>
    public float circleAngleStepLowLimit = 3, circleAngleStepUpperLimit = 5;

    /// <summary>
    /// shootMaxSpeed: maximum speed of a shot, in units per second. shootMaxPower: its maximum force. shootForceNormali: fraction
    /// of that force that is used, from 0 to 1.
    /// </summary>
    public float shootMaxSpeed = 13, shootMaxPower = 100, shootForceNormali = 1;

    /// <summary>Range of the random time for which a sword turns to its target before it flies, in seconds. Shorter for close targets.</summary>
    public float shootDelayTimeLowLimit = .05f, shootDelayTimeUpperLimit = .4f;

    /// <summary>
    /// catchDist: maximum distance from the stroke at which swords are caught, in world units. catchFreeSwordSecond: how many
    /// seconds it takes to catch a sword at this distance that nobody holds. catchEnemySwordSecond: the same for a sword of an
    /// enemy. Closer swords take less time, down to half.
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
    /// aimMovePointDist: how far from the finger a target can be, in world units. aimTime: seconds in which the crosshair at a
    /// target closes.
    /// </summary>
    public float aimMovePointDist = 8, aimTime = 1;

    /// <summary>Seconds until a held sword duplicates itself. The first value is for one held sword, the second for two, and so on.</summary>
    public float[] duplicateLimitSecondArray = [];

    /// <summary>Number of new swords that a split adds to the original one.</summary>
    public int everySwordDuplicateNum = 1;

    /// <summary>True if the first held sword splits again and again, which adds new ones.</summary>
    public bool canDuplicate = true;

    /// <summary>
    /// damage: damage of a held sword. shootDamage: damage of a shot, if the stroke has lasted half a second or more. Shots of
    /// shorter strokes do less. In the settings of the heavy stream, shootDamage is also the damage of the ridden sword.
    /// </summary>
    public int damage = 25, shootDamage = 50;

    /// <summary>How the stream treats heavy swords. Null if it can't catch any.</summary>
    public StreamHeavyData? heavyData;

    /// <summary>Settings for the light swords that a heavy stream holds. If null, the settings of the heavy stream apply to them, too.</summary>
    public StreamData? heavyCatchLightSwordData;

    /// <summary>
    /// Factors for light swords in a heavy stream. heavyCatchLightSwordForceScale: for their force and speed while they are held.
    /// heavyCatchLightSwordShootScale: for the force and speed of their shots.
    /// </summary>
    public float heavyCatchLightSwordForceScale, heavyCatchLightSwordShootScale;

    /// <summary>Held swords duplicate themselves until the stroke holds this many. Also the number of slots below the hero's feet.</summary>
    public int duplicateCap => duplicateLimitSecondArray.Length + 1;

    /// <summary>
    /// True if a shot heavy sword can do the damage of several hits at once, to destroy its target. Each of these hits costs the
    /// sword a life.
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
    /// How a heavy sword bounces back after a hit. shootReboundDegree: angle between its path and straight back, in degrees; the
    /// side is random. shootReboundForce: impulse if the sword was shot. dragReboundFrce: impulse if the sword is held.
    /// </summary>
    public float shootReboundDegree, shootReboundForce, dragReboundFrce;

    /// <summary>
    /// True if a shot heavy sword can do the damage of several hits at once, to destroy its target. Each of these hits costs the
    /// sword a life.
    /// </summary>
    public bool shootSaturation;
}
