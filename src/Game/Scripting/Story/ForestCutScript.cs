namespace Vorlane;

/// <summary>Shows a sequence of still images, with a fade between them.</summary>
public sealed class ForestCutScript : Component
{
    /// <summary>An image of the sequence.</summary>
    public sealed class CutInfo
    {
        /// <summary>The object that shows the image. Active only while it is its turn.</summary>
        public SceneObject? cutRoot;

        /// <summary>Seconds for which the image is shown, not counting the fades.</summary>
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

    /// <summary>Covers the whole sequence, so that nothing of it is visible before it starts.</summary>
    protected override void Wake()
    {
        wholeMaskAni.Rewind();
        maskAni.Rewind();
    }

    /// <summary>Hides the in-game panel (HUD).</summary>
    protected override void OnEnabled()
    {
        menu = UIPanelManager.Instance?.Get(UIPanelType.InGame);
        menu?.DisableDraw();
    }

    /// <summary>Shows the in-game panel (HUD) again.</summary>
    protected override void OnDisabled() => menu?.EnableDraw();

    /// <summary>Starts the sequence. The component disables itself at its end.</summary>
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
