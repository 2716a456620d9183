namespace Vorlane;

/// <summary>
/// Leaves fading afterimages behind a moving object made of sprites. They are drawn without objects of their own. For figures use
/// MotionGhost.
/// </summary>
public sealed class MotionGhostNew : Drawable
{
    record struct MeshInfo(Sprite Picture, Matrix3x2 Place, float Fade);

    /// <summary>Seconds between two afterimages, and the opacity that each loses per second.</summary>
    [Authored] readonly float _Interval = .05f, _FadeRate = 4;

    /// <summary>If true, the object leaves afterimages whenever the component is enabled.</summary>
    [Authored] readonly bool auto = true;

    readonly List<MeshInfo> meshInfos = new(10);
    Sprite[] pictures = [];
    float createTimer;
    bool isStart;

    /// <summary>Number of sprites in all visible afterimages.</summary>
    public int Count => meshInfos.Count;

    /// <summary>Starts to leave afterimages.</summary>
    public void StartCreate() => isStart = true;

    /// <summary>Stops leaving afterimages. Those that are visible fade out as usual.</summary>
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
