namespace Vorlane.Tests;

/// Takes everything that is drawn, as a graphics library would, and paints nothing.
public sealed class Unpainted() : NullRenderer(1920, 1080)
{
    public override bool IsBlind => false;
}
