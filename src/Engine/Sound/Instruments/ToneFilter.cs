namespace Vorlane.Engine;

/// <summary>A filter that splits a signal into what lies below, near and above a frequency. The frequency may change at any time.</summary>
struct ToneFilter
{
    float first, second, damping, a, b, c;

    /// <summary>The last sample with only the frequencies below the one that Tune has set.</summary>
    public float Low { get; private set; }

    /// <summary>
    /// The last sample with only the frequencies near the one that Tune has set. A tone of exactly the set frequency keeps its
    /// volume.
    /// </summary>
    public float Band { get; private set; }

    /// <summary>The last sample with only the frequencies above the one that Tune has set.</summary>
    public float High { get; private set; }

    /// <summary>Sets the frequency in Hz. A sharpness of 0.7 gives a flat response, higher values a narrower band.</summary>
    public void Tune(float frequency, float sharpness = .7f)
    {
        float g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10, Signal.Rate * .45f) / Signal.Rate);
        damping = 1 / sharpness;
        a = 1 / (1 + g * (g + damping));
        b = g * a;
        c = g * b;
    }

    /// <summary>Filters a sample. The results are in Low, Band and High.</summary>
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
