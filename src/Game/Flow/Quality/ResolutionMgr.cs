namespace Vorlane;

/// Lets a camera paint a smaller picture where the quality asks for it.
public sealed class ResolutionMgr : QualityFit
{
    const int FewerLines = 720;

    [Authored] readonly Camera camera = null!;

    protected override void fit(GradeFitData quality) => camera.Lines = quality.gameResolution == 0 ? 0 : FewerLines;
}
