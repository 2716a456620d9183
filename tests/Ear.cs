namespace Vorlane.Tests;

/// Loudspeakers that lead into memory: whoever wants to hear calls the mixer himself.
sealed class Ear : ISoundDevice
{
    public bool IsOpen => true;
    public Mixer Mixer = null!;
    public void Play(Mixer mixer, Journal journal) => Mixer = mixer;

    /// What plays now or is about to: name and state of its switch.
    public IEnumerable<string> Playing =>
        Mixer.Voices.Where(voice => !voice.IsFree && !voice.IsFading && !voice.IsMute)
            .Select(voice => $"{voice.Sound!.Sound.Name} {voice.Sound.State}".Trim());
}
