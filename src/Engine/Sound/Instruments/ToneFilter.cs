namespace Vorlane.Engine;

/// Parts what lies below, near and above a frequency, which may be moved at any time.
struct ToneFilter
{
    float first, second, damping, a, b, c;

    public float Low { get; private set; }
    public float Band { get; private set; } // 1 at its middle, whatever the width
    public float High { get; private set; }

    /// A sharpness of 0.7 is flat; more gives a narrower band.
    public void Tune(float frequency, float sharpness = .7f)
    {
        float g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10, Signal.Rate * .45f) / Signal.Rate);
        damping = 1 / sharpness;
        a = 1 / (1 + g * (g + damping));
        b = g * a;
        c = g * b;
    }

    public void Step(float input)
    {
        float rest = input - second, band = a * first + b * rest, low = second + b * first + c * rest;
        first = 2 * band - first;
        second = 2 * low - second;
        Low = low;
        Band = band * damping;
        High = input - Band - low;
    }
}
