namespace Vorlane;

/// <summary>A sequence of still images. One mask covers each change of the image, another the beginning and the end of the sequence.</summary>
public sealed class ForestCutScript : Component
{
    public sealed class CutInfo
    {
        public SceneObject? cutRoot;
        public float cutTime;
    }

    [Authored] readonly bool useSecondEnding;
    [Authored(Main = true)] readonly CutInfo[] cutInfo = [];
    [Authored] readonly CutInfo[] cutInfo2 = [];

    /// <summary>
    /// Played forward, wholeMaskAni uncovers the whole sequence and maskAni covers a single image. Played backward, they do the opposite.
    /// </summary>
    [Authored] readonly TweenAnimation wholeMaskAni = null!, maskAni = null!;
    [Authored] readonly float cutGapTime = .2f;

    UI_Panel? menu;

    // Rewinds the masks, so that they are invisible until they are played.
    protected override void Wake()
    {
        wholeMaskAni.Rewind();
        maskAni.Rewind();
    }

    // The menu in the corner is hidden, as during any video.
    protected override void OnEnabled()
    {
        menu = UIPanelManager.Instance?.Get(UIPanelType.InGame);
        menu?.DisableDraw();
    }

    protected override void OnDisabled() => menu?.EnableDraw();

    protected override void Start() => StartRoutine(showAll(useSecondEnding ? cutInfo2 : cutInfo));

    IEnumerator<Wait> showAll(CutInfo[] cuts)
    {
        for (int i = 0; i < cuts.Length; i++)
        {
            var cut = cuts[i];
            if (cut.cutRoot is not null)
            {
                cut.cutRoot.Active = true;
                yield return Wait.Seconds(cutGapTime);
            }
            yield return Wait.Seconds((i == 0 ? forward(wholeMaskAni) : backward(maskAni)) + cut.cutTime);
            yield return Wait.Seconds(i == cuts.Length - 1 ? backward(wholeMaskAni) : forward(maskAni) + cutGapTime);
            if (cut.cutRoot is not null) cut.cutRoot.Active = false;
        }
        Enabled = false; // shows the menu again
    }

    static float forward(TweenAnimation mask)
    {
        mask.PlayForward();
        return mask.Duration;
    }

    static float backward(TweenAnimation mask)
    {
        mask.PlayBackward();
        return mask.Duration;
    }
}
