namespace Vorlane;

/// Shows the swords that a stroke holds, and the lives of a heavy one.
public sealed class SwordStreamUI : Component
{
    public void reset() { }
    public void setHLifeCount(int count) { }
    public void setHLifeValue(int index, float value) { }
}
