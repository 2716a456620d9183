namespace Vorlane.Engine;

/// <summary>
/// Draws sounds as images: time runs to the right, pitch upwards from 60 Hz to 16 kHz with equal steps for octaves, and dark is loud.
/// </summary>
sealed class Spectrogram(int width, int height)
{
    const int Size = 2048;
    const float Lowest = 60, Highest = 16000, Range = 75; // Hz, Hz, decibels
    const uint Line = 0xff8a8a8a;

    readonly uint[] pixels = [.. Enumerable.Repeat(0xffffffff, width * height)];

    /// <summary>Writes the image to a PNG file.</summary>
    public void Save(string path) => Png.Write(path, pixels, width, height);

    /// <summary>
    /// Draws a sound into a rectangle of the image, in pixels. Also draws a grey line right below the rectangle and one to its
    /// right, so leave a pixel there. Black is the loudest moment of this sound. seconds: how much of the sound fits into the
    /// width.
    /// </summary>
    public void Draw(ReadOnlySpan<float> sound, float seconds, int left, int top, int wide, int high)
    {
        var columns = new float[wide][];
        for (int x = 0; x < wide; x++) columns[x] = Spectrum.Of(sound, (int)(x * seconds / wide * Signal.Rate) - Size / 2, Size);
        float loudest = columns.Max(column => column.Max()) + 1e-20f;
        for (int x = 0; x < wide; x++)
            for (int y = 0; y < high; y++)
            {
                float decibels = 10 * MathF.Log10(Loudest(columns[x], Frequency(y, high), Frequency(y + 1, high)) / loudest + 1e-9f);
                uint grey = (uint)(255 * Math.Clamp(-decibels / Range, 0, 1));
                pixels[(top + high - 1 - y) * width + left + x] = 0xff000000 | grey << 16 | grey << 8 | grey;
            }
        for (int x = 0; x < wide; x++) pixels[(top + high) * width + left + x] = Line;
        for (int y = 0; y < high; y++) pixels[(top + y) * width + left + wide] = Line;
    }

    static float Frequency(int y, int high) => Lowest * MathF.Pow(Highest / Lowest, y / (float)high);

    static float Loudest(float[] powers, float from, float to)
    {
        int first = (int)MathF.Round(from * Size / Signal.Rate), last = Math.Max(first, (int)MathF.Round(to * Size / Signal.Rate));
        float max = 0;
        for (int k = first; k <= last && k < powers.Length; k++) max = MathF.Max(max, powers[k]);
        return max;
    }
}

/// <summary>Computes which frequencies a sound contains.</summary>
static class Spectrum
{
    /// <summary>
    /// Returns the power of each frequency in a part of a sound, as size / 2 numbers. Entry k stands for k * 48000 / size Hz.
    /// start and size: the part, in samples. size must be a power of two.
    /// </summary>
    public static float[] Of(ReadOnlySpan<float> sound, int start, int size)
    {
        var values = new Complex[size];
        int bits = BitOperations.Log2((uint)size);
        for (int i = 0; i < size; i++)
        {
            float sample = start + i >= 0 && start + i < sound.Length ? sound[start + i] : 0;
            values[Mirrored(i, bits)] = sample * (.5 - .5 * Math.Cos(Math.Tau * i / size));
        }
        for (int half = 1; half < size; half *= 2)
            for (int k = 0; k < half; k++)
            {
                var turn = Complex.FromPolarCoordinates(1, -Math.PI * k / half);
                for (int i = k; i < size; i += half * 2)
                {
                    var odd = values[i + half] * turn;
                    (values[i], values[i + half]) = (values[i] + odd, values[i] - odd);
                }
            }
        var power = new float[size / 2];
        for (int k = 0; k < power.Length; k++)
            power[k] = (float)(values[k].Real * values[k].Real + values[k].Imaginary * values[k].Imaginary) / size;
        return power;
    }

    static int Mirrored(int index, int bits)
    {
        int mirrored = 0;
        for (int i = 0; i < bits; i++) mirrored |= (index >> i & 1) << (bits - 1 - i);
        return mirrored;
    }
}
