namespace Vorlane;

/// <summary>Plays a group of particle effects, stretched to a given duration.</summary>
public sealed class BlackHoleControlNew : Component
{
    /// <summary>
    /// A particle effect in one of three lists. <see cref="play"/> sets either its duration, the lifetime of its particles, or
    /// its delay, depending on the list.
    /// </summary>
    public sealed class controlParam
    {
        /// <summary>The particle effect to adjust.</summary>
        public Particles particle = null!;

        /// <summary>Seconds added to the duration that <see cref="play"/> gets. May be negative. (Misspelt: "offset".)</summary>
        public float offestTime;
    }

    /// <summary>Effects that emit particles for the given duration.</summary>
    [Authored(Main = true)] readonly controlParam[] controlDuration = [];

    /// <summary>controlLifeTime: effects whose particles live for the given duration. controlDelayTime: effects that start after it.</summary>
    [Authored] readonly controlParam[] controlLifeTime = [], controlDelayTime = [];

    /// <summary>Restarts all effects, so that they last this many seconds.</summary>
    public void play(float second)
    {
        stop();
        foreach (var one in controlDuration) one.particle.Duration = one.offestTime + second;
        foreach (var one in controlLifeTime) one.particle.Life = new(one.offestTime + second);
        foreach (var one in controlDelayTime) one.particle.Delay = one.offestTime + second;
        forAll(static particle => particle.Play());
    }

    /// <summary>Stops all effects and removes their particles.</summary>
    public void stop() => forAll(static particle => particle.StopAndClear());

    void forAll(Action<Particles> action)
    {
        foreach (var list in (ReadOnlySpan<controlParam[]>)[controlDuration, controlLifeTime, controlDelayTime])
            foreach (var one in list) action(one.particle);
    }
}
