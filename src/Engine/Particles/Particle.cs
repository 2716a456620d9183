namespace Vorlane.Engine;

/// <summary>
/// A particle: when it was emitted, in seconds since its effect started, a random seed, and the emitter's transform at that
/// moment. Its state at any later time is computed from these.
/// </summary>
readonly record struct Particle(float EmittedAt, uint Seed, Matrix3x2 Frame)
{
    /// <summary>
    /// Returns a random number from 0 to 1, always the same for the same particle and property. property: any number; each random
    /// property, such as speed or size, uses another one.
    /// </summary>
    public float RandomValue(uint property) => (Hash(Seed + property * 0x9E3779B9) >> 8) * (1f / 0xFFFFFF);

    /// <summary>Returns a hash of a number, so that similar numbers give unrelated results.</summary>
    public static uint Hash(uint number)
    {
        number = (number ^ number >> 16) * 0x7FEB352D;
        number = (number ^ number >> 15) * 0x846CA68B;
        return number ^ number >> 16;
    }
}
