namespace Vorlane;

/// Plays particles that have to last as long as somebody says.
public sealed class BlackHoleControlNew : Component
{
    public sealed class controlParam
    {
        public Particles particle = null!;

        /// Seconds more than that.
        public float offestTime;
    }

    /// What is stretched: the time of their births, their lives, or the time before them.
    [Authored(Main = true)] readonly controlParam[] controlDuration = [];
    [Authored] readonly controlParam[] controlLifeTime = [], controlDelayTime = [];

    public void play(float second)
    {
        stop();
        foreach (var one in controlDuration) one.particle.Duration = one.offestTime + second;
        foreach (var one in controlLifeTime) one.particle.Life = new(one.offestTime + second);
        foreach (var one in controlDelayTime) one.particle.Delay = one.offestTime + second;
        forAll(static particle => particle.Play());
    }

    public void stop() => forAll(static particle => particle.StopAndClear());

    void forAll(Action<Particles> action)
    {
        foreach (var list in (ReadOnlySpan<controlParam[]>)[controlDuration, controlLifeTime, controlDelayTime])
            foreach (var one in list) action(one.particle);
    }
}
