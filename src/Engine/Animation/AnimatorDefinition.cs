namespace Vorlane.Engine;

/// <summary>The states and transitions of an animator, read from a file of content/animators/.</summary>
public sealed class AnimatorDefinition(string key) : Asset(key)
{
    /// <summary>The folder in content/ with the files of animators.</summary>
    public override string Folder => "animators";

    /// <summary>The animator's layers, from the lowest to the highest.</summary>
    internal LayerDefinition[] Layers => field ??= AnimatorReader.Read(Key, App.Current.Content);

    /// <summary>Names of the motions that the states play.</summary>
    internal IEnumerable<string> Motions =>
        Layers.SelectMany(layer => layer.States).Select(state => state.Motion).Where(motion => motion.Length > 0);

    /// <summary>Returns whether any transition or blend of motions depends on the value with this name.</summary>
    internal bool Uses(string value) => Array.Exists(Layers, layer => Array.Exists(layer.FromAnywhere, transition => transition.Uses(value))
        || Array.Exists(layer.States, state =>
            state.X == value || state.Y == value || Array.Exists(state.Transitions, transition => transition.Uses(value))));
}

/// <summary>
/// One layer of an animator: a set of states, of which one plays at a time. Part: the group of joints that the layer moves, null
/// for all. Weight: how much the layer covers those below, from 0 to 1. FromAnywhere: transitions that can leave any state.
/// </summary>
sealed record LayerDefinition(string? Part, float Weight, StateDefinition[] States, Transition[] FromAnywhere)
{
    /// <summary>Returns the state with this name, or null.</summary>
    public StateDefinition? Find(string state) => Array.Find(States, known => known.Name == state);
}

/// <summary>
/// A state of an animator, which plays one motion. X and Y name the animator's numbers that choose within a blend of motions.
/// Speed is a factor, normally 1. Fade is the duration of the fade-in in seconds.
/// </summary>
sealed record StateDefinition(string Name, string Motion, string X, string Y, float Speed, float Fade)
{
    /// <summary>Transitions to other states. The first whose conditions hold is taken.</summary>
    public Transition[] Transitions = [];
}

/// <summary>A transition to another state, taken when all conditions hold.</summary>
sealed record Transition(StateDefinition To, Condition[] Conditions)
{
    /// <summary>Returns whether any condition tests the value with this name.</summary>
    public bool Uses(string value) => Array.Exists(Conditions, condition => condition.ValueName == value);
}

/// <summary>How a condition tests a value: Set means not 0, Unset means 0, Above means at least the limit, Below means less than the limit.</summary>
enum Comparison { Set, Unset, Above, Below }

/// <summary>
/// One condition of a transition: tests the animator's value that is called ValueName. Set and Unset compare the value with 0,
/// Above and Below compare it with Limit. The name "time" stands for the progress of the present motion, where 1 is its end.
/// </summary>
readonly record struct Condition(string ValueName, Comparison Test, float Limit = 0)
{
    /// <summary>In a condition, this name stands for the progress of the present motion, where 1 is its end.</summary>
    public const string Time = "time";

    /// <summary>Parses "jump", "!armed", "speed > 0.5", "time > 0.8", or "end" for the end of the motion. Returns null for anything else.</summary>
    public static Condition? Parse(string text)
    {
        if (text == "end") return new(Time, Comparison.Above, 1);
        int sign = text.IndexOfAny(['<', '>']);
        if (sign < 0) return text.Length == 0 ? null : text[0] == '!' ? new(text[1..].Trim(), Comparison.Unset) : new(text, Comparison.Set);
        bool isNumber = float.TryParse(text[(sign + 1)..], System.Globalization.CultureInfo.InvariantCulture, out float limit);
        return isNumber && sign > 0 ? new(text[..sign].Trim(), text[sign] == '<' ? Comparison.Below : Comparison.Above, limit) : null;
    }

    /// <summary>Returns whether a value passes the test.</summary>
    public bool Holds(float value) => Test switch
    {
        Comparison.Set => value != 0,
        Comparison.Unset => value == 0,
        Comparison.Above => value >= Limit,
        _ => value < Limit,
    };
}
