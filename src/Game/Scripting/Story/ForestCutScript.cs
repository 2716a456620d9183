namespace Vorlane;

/// Still pictures, one after the other. A mask closes and opens between them; another lies over the whole of it.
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

    /// Forward the whole opens and a single picture closes; backward it is the other way round.
    [Authored] readonly TweenAnimation wholeMaskAni = null!, maskAni = null!;
    [Authored] readonly float cutGapTime = .2f;

    UI_Panel? menu;

    /// Nothing of the masks is seen before they begin.
    protected override void Wake()
    {
        wholeMaskAni.Rewind();
        maskAni.Rewind();
    }

    /// The menu's corner is clear, as under any film.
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
        Enabled = false; // the menu is there again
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
