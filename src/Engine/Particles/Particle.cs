namespace Vorlane.Engine;

/// When and where a particle was born. All that becomes of it can be worked out from that, at any moment.
readonly record struct Particle(float Born, uint Seed, Matrix3x2 Frame)
{
    /// From 0 to 1, and always the same for the same particle and question.
    public float Chance(uint question) => (Mix(Seed + question * 0x9E3779B9) >> 8) * (1f / 0xFFFFFF);

    public static uint Mix(uint number)
    {
        number = (number ^ number >> 16) * 0x7FEB352D;
        number = (number ^ number >> 15) * 0x846CA68B;
        return number ^ number >> 16;
    }
}
