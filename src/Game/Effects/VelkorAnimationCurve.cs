namespace Vorlane;

/// What a curve can drive. Tools name them by their numbers.
public enum EffectCurveType { POSITION, ROTATION, SCALE, MESHCOLOR, MATERIALCOLOR, TEXTUREUV, DISSOLVEVALUE, MASKVALUE, NONE }

/// Lets single properties of things follow curves, each after a while of its own. Switched off, all is as it was before.
public sealed class VelkorAnimationCurve : Component
{
    [Authored(Main = true)] VelkorAnimationCurveItem[] p_items = [];

    Course[] courses = [];
    float speed = 1;

    public IReadOnlyList<VelkorAnimationCurveItem> Items => p_items;

    public float GetAniLife() => p_items.Length == 0 ? 0 : p_items.Max(static item => item.p_delayTime + item.p_durationTime);

    /// How fast the time of all passes; 1 as they were written.
    public void SetSpeed(float speed) => this.speed = speed;

    /// One more, which begins at once with what its maker sets before the next frame. null for a number that means nothing.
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

    public void Stop()
    {
        foreach (var course in courses) course.IsPlaying = false;
    }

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

    /// Those that were added since the last frame begin in this one.
    protected override void LateUpdate()
    {
        for (int i = courses.Length; i < p_items.Length; i++) courses = [.. courses, new(p_items[i], Object)];
        foreach (var course in courses) course.Go(Time.Delta * speed);
    }

    /// One item on its way.
    sealed class Course(VelkorAnimationCurveItem item, SceneObject owner)
    {
        readonly Action<float?> set = item.take(item.p_thisObject ?? owner);
        float played; // without the delay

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
