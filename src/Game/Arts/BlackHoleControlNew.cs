namespace Vorlane;

/// <summary>Plays a group of particle effects together, adapted to a given duration.</summary>
public sealed class BlackHoleControlNew : Component
{
    /// <summary>A particle effect of the group, and the seconds by which its time differs from the duration passed to play.</summary>
    public sealed class controlParam
    {
        /// <summary>The particle effect to adjust.</summary>
        public Particles particle = null!;

        /// <summary>Seconds that this effect adds to the duration passed to <see cref="play"/>. May be negative. (Misspelt: "offset".)</summary>
        public float offestTime;
    }

    /// <summary>Effects that emit particles for the given duration.</summary>
    [Authored(Main = true)] readonly controlParam[] controlDuration = [];

    /// <summary>controlLifeTime: effects whose particles live for the given duration. controlDelayTime: effects that start after it.</summary>
    [Authored] readonly controlParam[] controlLifeTime = [], controlDelayTime = [];

    /// <summary>Starts all effects again. Most last this many seconds; closing effects start after that time.</summary>
    public void play(float second)
    {
        stop();
        foreach (var entry in controlDuration) entry.particle.Duration = entry.offestTime + second;
        foreach (var entry in controlLifeTime) entry.particle.Life = new(entry.offestTime + second);
        foreach (var entry in controlDelayTime) entry.particle.Delay = entry.offestTime + second;
        forAll(static particle => particle.Play());
    }

    /// <summary>Stops all effects and removes their particles.</summary>
    public void stop() => forAll(static particle => particle.StopAndClear());

    void forAll(Action<Particles> action)
    {
        foreach (var list in (ReadOnlySpan<controlParam[]>)[controlDuration, controlLifeTime, controlDelayTime])
            foreach (var entry in list) action(entry.particle);
    }
}
