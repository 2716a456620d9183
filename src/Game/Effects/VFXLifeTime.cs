namespace Vorlane;

/// <summary>Holds several sets of delays and lifetimes for the particles of one effect, and applies one of them.</summary>
public sealed class VFXLifeTime : Component
{
    /// <summary>The delay and lifetime for one emitter of particles.</summary>
    public sealed class ParticleLifeTime
    {
        /// <summary>The emitter that is changed.</summary>
        public Particles Particle = null!;

        /// <summary>StartDelay: seconds before the particles start. LifeTime: seconds that each particle lives.</summary>
        public float StartDelay, LifeTime = 1;

        /// <summary>Applies the delay and the lifetime to the emitter.</summary>
        public void SetLifeTime() => (Particle.Delay, Particle.Life) = (StartDelay, new(LifeTime));
    }

    [Authored(Main = true)] readonly ParticleLifeTime[][] _ParticleLifeTimeArrays = [];

    /// <summary>Applies the first set.</summary>
    protected override void OnEnabled() => SetLifeTime(0);

    /// <summary>Applies the set with this index. Logs an error if there is none.</summary>
    public void SetLifeTime(int index)
    {
        if (index < 0 || index >= _ParticleLifeTimeArrays.Length) App.Current.Journal.Error("配置越界");
        else
            foreach (var particles in _ParticleLifeTimeArrays[index]) particles.SetLifeTime();
    }
}
