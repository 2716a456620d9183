namespace Vorlane.Engine;

/// <summary>Writes sound as a 16-bit WAV file.</summary>
static class Wav
{
    /// <summary>Writes samples from -1 to 1 to a file. With two channels, left and right alternate.</summary>
    public static void Write(string path, ReadOnlySpan<float> sound, int channels)
    {
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + sound.Length * 2);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1); // integer samples
        file.Write((short)channels);
        file.Write(Signal.Rate);
        file.Write(Signal.Rate * channels * 2);
        file.Write((short)(channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(sound.Length * 2);
        foreach (float sample in sound) file.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }
}
