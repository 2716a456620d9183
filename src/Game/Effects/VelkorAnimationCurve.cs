namespace Vorlane;

/// <summary>The properties of an object that a <see cref="VelkorAnimationCurve"/> can animate. Content and tools refer to them by number.</summary>
public enum EffectCurveType { POSITION, ROTATION, SCALE, MESHCOLOR, MATERIALCOLOR, TEXTUREUV, DISSOLVEVALUE, MASKVALUE, NONE }

/// <summary>Animates properties of objects, such as position or colour, by curves. Disabling the component restores the original values.</summary>
public sealed class VelkorAnimationCurve : Component
{
    [Authored(Main = true)] VelkorAnimationCurveItem[] p_items = [];

    Playback[] courses = [];
    float speed = 1;

    /// <summary>The animated properties, each with its curve and timing.</summary>
    public IReadOnlyList<VelkorAnimationCurveItem> Items => p_items;

    /// <summary>Returns the duration of the whole animation in seconds. Repetitions aren't counted.</summary>
    public float GetAniLife() => p_items.Length == 0 ? 0 : p_items.Max(static item => item.p_delayTime + item.p_durationTime);

    /// <summary>Sets the speed of all curves as a factor; 1 is the speed set in content.</summary>
    public void SetSpeed(float speed) => this.speed = speed;

    /// <summary>
    /// Adds a curve and returns it. enumFlag: the property that the curve animates, an EffectCurveType converted to int. Set up
    /// the curve at once, because it starts in the next LateUpdate. Returns null, and logs an error, if the number is unknown.
    /// </summary>
    public VelkorAnimationCurveItem? AddItem(int enumFlag)
    {
        if (VelkorAnimationCurveItem.Create((EffectCurveType)enumFlag) is not { } item)
        {
            App.Current.Journal.Error("The enum flag is error.");
            return null;
        }
        p_items = [.. p_items, item];
        return item;
    }

    /// <summary>Stops all curves. Properties keep their current values.</summary>
    public void Stop()
    {
        foreach (var course in courses) course.IsPlaying = false;
    }

    /// <summary>Restores the original values and starts all curves again. Also enables the component.</summary>
    public void ReStart()
    {
        Enabled = true;
        foreach (var course in courses) course.Reset();
    }

    /// <summary>Starts all curves, and remembers the original values.</summary>
    protected override void OnEnabled() => courses = Array.ConvertAll(p_items, item => new Playback(item, Object));

    /// <summary>Restores the original values.</summary>
    protected override void OnDisabled()
    {
        foreach (var course in courses) course.Reset();
    }

    /// <summary>Advances all curves. Those that were added since the last frame start now.</summary>
    protected override void LateUpdate()
    {
        for (int i = courses.Length; i < p_items.Length; i++) courses = [.. courses, new(p_items[i], Object)];
        foreach (var course in courses) course.Advance(Time.Delta * speed);
    }

    /// <summary>Plays the curve of one property.</summary>
    sealed class Playback(VelkorAnimationCurveItem item, SceneObject owner)
    {
        readonly Action<float?> set = item.createSetter(item.p_thisObject ?? owner);
        float played; // seconds since the start, including the delay

        /// <summary>False once the curve has ended or was stopped.</summary>
        public bool IsPlaying = true;

        /// <summary>Restores the original value of the property and starts the curve again.</summary>
        public void Reset()
        {
            (played, IsPlaying) = (0, true);
            set(null);
        }

        /// <summary>Advances the curve by this many seconds and sets the property.</summary>
        public void Advance(float seconds)
        {
            if (!IsPlaying) return;
            float along = played - item.p_delayTime;
            if (along >= 0) set(item.p_animationCurve.At(along / item.p_durationTime));
            played += seconds;
            if (along + seconds < item.p_durationTime) return;
            if (item.p_isLoop) played -= item.p_durationTime;
            else IsPlaying = false;
        }
    }
}
