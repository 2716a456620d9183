namespace Vorlane;

/// Images that a thing of pictures leaves behind as it flies. They need no objects of their own; figures have MotionGhost.
public sealed class MotionGhostNew : Drawable
{
    record struct MeshInfo(Sprite Picture, Matrix3x2 Place, float Fade);

    /// Seconds from one to the next, and how much of its opacity each loses in a second.
    [Authored] readonly float _Interval = .05f, _FadeRate = 4;

    /// Whether it begins by itself.
    [Authored] readonly bool auto = true;

    readonly List<MeshInfo> meshInfos = new(10);
    Sprite[] pictures = [];
    float createTimer;
    bool isStart;

    public int Count => meshInfos.Count;

    public void StartCreate() => isStart = true;

    /// Those that are there fade for their time.
    public void Stop() => isStart = false;

    protected override void Wake() => pictures = [.. Object.GetAllInChildren<Sprite>(withInactive: true)];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (auto) StartCreate();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        (isStart, createTimer) = (false, 0);
        meshInfos.Clear();
    }

    protected override void LateUpdate()
    {
        for (int i = meshInfos.Count - 1; i >= 0; i--)
        {
            var info = meshInfos[i];
            if (info.Fade <= 0) meshInfos.RemoveAt(i);
            else meshInfos[i] = info with { Fade = info.Fade - _FadeRate * Time.Delta };
        }
        if (!isStart || (createTimer += Time.Delta) <= _Interval) return;
        createTimer = 0;
        foreach (var picture in pictures)
            if (picture.Enabled && picture.Object.ActiveInHierarchy) meshInfos.Add(new(picture, picture.Object.World, 1));
    }

    public override void Draw(Batch batch)
    {
        foreach (var (picture, place, fade) in meshInfos)
            if (fade > 0) picture.DrawAt(batch, place, Tint.WithAlpha(Tint.A * fade));
    }
}
