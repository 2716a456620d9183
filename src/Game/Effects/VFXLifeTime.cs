namespace Vorlane;

/// How long the particles of an effect live, in several ways to choose from. Taken out of the pool it lives as in the first one.
public sealed class VFXLifeTime : Component
{
    public sealed class ParticleLifeTime
    {
        public Particles Particle = null!;
        public float StartDelay, LifeTime = 1;

        public void SetLifeTime() => (Particle.Delay, Particle.Life) = (StartDelay, new(LifeTime));
    }

    [Authored(Main = true)] readonly ParticleLifeTime[][] _ParticleLifeTimeArrays = [];

    protected override void OnEnabled() => SetLifeTime(0);

    public void SetLifeTime(int index)
    {
        if (index < 0 || index >= _ParticleLifeTimeArrays.Length) App.Current.Journal.Error("配置越界");
        else
            foreach (var one in _ParticleLifeTimeArrays[index]) one.SetLifeTime();
    }
}
