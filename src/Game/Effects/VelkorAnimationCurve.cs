namespace Vorlane;

/// Lets single properties of things follow curves, each after a while of its own. Switched off, all is as it was before.
public sealed class VelkorAnimationCurve : Component
{
    [Authored(Main = true)] readonly VelkorAnimationCurveItem[] p_items = [];

    Course[] courses = [];

    public float GetAniLife() => p_items.Length == 0 ? 0 : p_items.Max(static item => item.p_delayTime + item.p_durationTime);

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

    protected override void LateUpdate()
    {
        foreach (var course in courses) course.Go();
    }

    /// One item on its way.
    sealed class Course(VelkorAnimationCurveItem item, SceneObject owner)
    {
        readonly Action<float?> set = item.take(item.p_thisObject ?? owner);
        float played = -item.p_delayTime;

        public bool IsPlaying = true;

        public void Reset()
        {
            (played, IsPlaying) = (-item.p_delayTime, true);
            set(null);
        }

        public void Go()
        {
            if (!IsPlaying) return;
            if (played >= 0) set(item.p_animationCurve.At(played / item.p_durationTime));
            played += Time.Delta;
            if (played < item.p_durationTime) return;
            if (item.p_isLoop) played -= item.p_durationTime;
            else IsPlaying = false;
        }
    }
}
