namespace Vorlane.Engine;

/// A clip that changes an object and its parts.
public sealed class Keyframes
{
    public KeyTrack[] Tracks = [];
    public bool Loops;

    /// In seconds; left out, until the last key.
    public float Length;

    /// Names of moments, with their times.
    public Dictionary<string, float[]> Events = [];

    /// Counted once: players ask in every frame.
    internal float Seconds => field > 0 ? field : field = Length > 0 ? Length : Tracks.Select(track => track.Seconds).DefaultIfEmpty().Max();

    /// From one moment up to, but not including, the other one. The second may lie in a later round.
    internal void TellEvents(float from, float to, Action<string> listener)
    {
        float length = Seconds;
        foreach (var (name, times) in Events)
            foreach (float time in times)
            {
                float next = Loops && time < from && length > 0 ? time + length : time;
                if (next >= from && next < to) listener(name);
            }
    }
}

/// What happens to one object, or to the one that plays the clip. All values count from how it was laid out:
/// place and turn are added to that, scale, alpha and colour are factors.
public sealed class KeyTrack
{
    public SceneObject? Of;
    public KeyedValue? Place, Turn, Scale, Alpha, Color;

    /// On from 0.5 upwards.
    public KeyedValue? Active;

    /// Any other number: "Lamp.SetPower" is called with the value.
    public Action<float>? Set;
    public KeyedValue? Value;

    internal float Seconds => new[] { Place, Turn, Scale, Alpha, Color, Active, Value }.Max(value => value?.Length ?? 0);
}
