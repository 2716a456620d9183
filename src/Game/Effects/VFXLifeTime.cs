namespace Vorlane;

/// <summary>Several sets of delays and lifetimes for the particles of an effect. The first set applies whenever the effect is enabled.</summary>
public sealed class VFXLifeTime : Component
{
    /// <summary>Delay and lifetime, in seconds, for the particles of one component.</summary>
    public sealed class ParticleLifeTime
    {
        public Particles Particle = null!;
        public float StartDelay, LifeTime = 1;

        /// <summary>Applies the delay and the lifetime.</summary>
        public void SetLifeTime() => (Particle.Delay, Particle.Life) = (StartDelay, new(LifeTime));
    }

    [Authored(Main = true)] readonly ParticleLifeTime[][] _ParticleLifeTimeArrays = [];

    protected override void OnEnabled() => SetLifeTime(0);

    /// <summary>Applies the set with this index.</summary>
    public void SetLifeTime(int index)
    {
        if (index < 0 || index >= _ParticleLifeTimeArrays.Length) App.Current.Journal.Error("配置越界");
        else
            foreach (var one in _ParticleLifeTimeArrays[index]) one.SetLifeTime();
    }
}
