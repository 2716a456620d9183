namespace Vorlane.Tests;

/// <summary>A sound device that plays nothing. Tests render its mixer themselves.</summary>
sealed class TestSoundDevice : ISoundDevice
{
    public bool IsOpen => true;
    public Mixer Mixer = null!;
    public void Play(Mixer mixer, Journal journal) => Mixer = mixer;

    /// <summary>
    /// Returns the names of all sounds that play or are about to, each followed by the state of its switch, as "Play_Steps Wood".
    /// </summary>
    public IEnumerable<string> Playing =>
        Mixer.Voices.Where(voice => !voice.IsFree && !voice.IsFading && !voice.IsMute)
            .Select(voice => $"{voice.Sound!.Sound.Name} {voice.Sound.State}".Trim());
}
