namespace Vorlane.Engine;

/// <summary>A clip that animates an object and its children.</summary>
public sealed class Keyframes
{
    /// <summary>The animated objects, each with its keys.</summary>
    public KeyTrack[] Tracks = [];

    /// <summary>Whether the clip repeats.</summary>
    public bool Loops;

    /// <summary>Duration in seconds. If 0, the clip ends with its last key.</summary>
    public float Length;

    /// <summary>Names of events, each with its times in seconds.</summary>
    public Dictionary<string, float[]> Events = [];

    /// <summary>
    /// The actual duration in seconds: Length, or the time of the last key if that is 0. Computed once, so later changes have no
    /// effect.
    /// </summary>
    internal float Seconds => field > 0 ? field : field = Length > 0 ? Length : Tracks.Select(track => track.Seconds).DefaultIfEmpty().Max();

    /// <summary>
    /// Calls the listener with the name of each event from start (included) to end (excluded), both in seconds. For a loop, end
    /// may be greater than the clip's length: events at the start of the next cycle then count, too.
    /// </summary>
    internal void RaiseEvents(float start, float end, Action<string> listener)
    {
        float length = Seconds;
        foreach (var (name, times) in Events)
            foreach (float time in times)
            {
                float next = Loops && time < start && length > 0 ? time + length : time;
                if (next >= start && next < end) listener(name);
            }
    }
}

/// <summary>
/// The keys for one object of a clip. They are relative to the object's first state: position and rotation are added to it, scale, alpha and colour
/// are multiplied with it.
/// </summary>
public sealed class KeyTrack
{
    /// <summary>The object to animate. If null, the one that plays the clip.</summary>
    public SceneObject? Of;

    /// <summary>Keys for position, rotation in degrees, scale, opacity or colour. Null for what the clip doesn't change.</summary>
    public KeyedValue? Place, Turn, Scale, Alpha, Color;

    /// <summary>
    /// Keys that switch the object on and off: it is active while the value is at least 0.5. If null, the clip doesn't switch the
    /// object.
    /// </summary>
    public KeyedValue? Active;

    /// <summary>
    /// A method that the clip calls in each frame. It receives the number that the keys in Value give for this moment. Content
    /// writes its name, as in "Lamp.SetPower".
    /// </summary>
    public Action<float>? Set;

    /// <summary>Keys for a number that changes during the clip. In each frame, the clip calls the method in the field Set with this number.</summary>
    public KeyedValue? Value;

    /// <summary>Time of the track's last key, in seconds.</summary>
    internal float Seconds => new[] { Place, Turn, Scale, Alpha, Color, Active, Value }.Max(value => value?.Length ?? 0);
}
