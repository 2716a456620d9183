namespace Vorlane.Engine;

/// A file of content/animators/: the states of an animator and the ways between them.
public sealed class AnimatorPlan(string key) : Asset(key)
{
    public override string Folder => "animators";

    /// From the lowest to the highest.
    internal LayerPlan[] Layers => field ??= AnimatorReader.Read(Key, App.Current.Content);

    internal IEnumerable<string> Motions =>
        Layers.SelectMany(layer => layer.States).Select(state => state.Motion).Where(motion => motion.Length > 0);

    internal bool Uses(string value) => Array.Exists(Layers, layer => Array.Exists(layer.FromAnywhere, way => way.Uses(value))
        || Array.Exists(layer.States, state => state.X == value || state.Y == value || Array.Exists(state.Ways, way => way.Uses(value))));
}

/// Several layers play at a time, each in a state of its own. Part: what it moves of a figure, null for all of it.
sealed record LayerPlan(string? Part, float Weight, StatePlan[] States, Way[] FromAnywhere)
{
    public StatePlan? Find(string state) => Array.Find(States, known => known.Name == state);
}

/// X and Y are the values that choose within a blend of motions. Fade: seconds in which the state comes in.
sealed record StatePlan(string Name, string Motion, string X, string Y, float Speed, float Fade)
{
    public Way[] Ways = [];
}

sealed record Way(StatePlan To, Condition[] Conditions)
{
    public bool Uses(string value) => Array.Exists(Conditions, condition => condition.Value == value);
}

enum Test { Set, Unset, Above, Below }

/// A test of a value, or with the name "time" of the state's own time, in which 1 is the end of its motion.
readonly record struct Condition(string Value, Test Test, float Limit = 0)
{
    public const string Time = "time";

    /// "jump", "!armed", "speed > 0.5", "time > 0.8", and "end" for the end of the motion. Null for anything else.
    public static Condition? Parse(string text)
    {
        if (text == "end") return new(Time, Test.Above, 1);
        int sign = text.IndexOfAny(['<', '>']);
        if (sign < 0) return text.Length == 0 ? null : text[0] == '!' ? new(text[1..].Trim(), Test.Unset) : new(text, Test.Set);
        bool isNumber = float.TryParse(text[(sign + 1)..], System.Globalization.CultureInfo.InvariantCulture, out float limit);
        return isNumber && sign > 0 ? new(text[..sign].Trim(), text[sign] == '<' ? Test.Below : Test.Above, limit) : null;
    }

    public bool Holds(float value) => Test switch
    {
        Test.Set => value != 0,
        Test.Unset => value == 0,
        Test.Above => value >= Limit,
        _ => value < Limit,
    };
}
