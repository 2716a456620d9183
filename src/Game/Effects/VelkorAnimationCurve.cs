namespace Vorlane;

/// <summary>Properties that a curve can animate. Tools refer to them by number.</summary>
public enum EffectCurveType { POSITION, ROTATION, SCALE, MESHCOLOR, MATERIALCOLOR, TEXTUREUV, DISSOLVEVALUE, MASKVALUE, NONE }

/// <summary>Animates properties of objects by curves, each after its own delay. Disabling the component restores the original values.</summary>
public sealed class VelkorAnimationCurve : Component
{
    [Authored(Main = true)] VelkorAnimationCurveItem[] p_items = [];

    Course[] courses = [];
    float speed = 1;

    public IReadOnlyList<VelkorAnimationCurveItem> Items => p_items;

    /// <summary>Returns the seconds until the last item has ended, without repetitions.</summary>
    public float GetAniLife() => p_items.Length == 0 ? 0 : p_items.Max(static item => item.p_delayTime + item.p_durationTime);

    /// <summary>Sets the speed of all items; 1 is as authored.</summary>
    public void SetSpeed(float speed) => this.speed = speed;

    /// <summary>
    /// Adds an item for the property with this number in EffectCurveType, or returns null if the number is unknown. The item starts
    /// in the next LateUpdate, so set it up before.
    /// </summary>
    public VelkorAnimationCurveItem? AddItem(int enumFlag)
    {
        if (VelkorAnimationCurveItem.Make((EffectCurveType)enumFlag) is not { } item)
        {
            App.Current.Journal.Error("The enum flag is error.");
            return null;
        }
        p_items = [.. p_items, item];
        return item;
    }

    /// <summary>Stops all items where they are.</summary>
    public void Stop()
    {
        foreach (var course in courses) course.IsPlaying = false;
    }

    /// <summary>Restores the original values and starts all items again.</summary>
    public void ReStart()
    {
        Enabled = true;
        foreach (var course in courses) course.Reset();
    }

    protected override void OnEnabled() => courses = Array.ConvertAll(p_items, item => new Course(item, Object));

    protected override void OnDisabled()
    {
        foreach (var course in courses) course.Reset();
    }

    // Items that were added since the last frame start now.
    protected override void LateUpdate()
    {
        for (int i = courses.Length; i < p_items.Length; i++) courses = [.. courses, new(p_items[i], Object)];
        foreach (var course in courses) course.Go(Time.Delta * speed);
    }

    /// <summary>The playback of one item.</summary>
    sealed class Course(VelkorAnimationCurveItem item, SceneObject owner)
    {
        readonly Action<float?> set = item.createSetter(item.p_thisObject ?? owner);
        float played; // seconds since the start, including the delay

        public bool IsPlaying = true;

        public void Reset()
        {
            (played, IsPlaying) = (0, true);
            set(null);
        }

        public void Go(float seconds)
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
