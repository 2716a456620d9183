namespace Vorlane;

/// The bar over an actor's head that shows his health or his shield.
public sealed class ProgressBar : Component
{
    public void init() { }
    public void unInit() { }
    public void updateValue(float fraction) { }
    public void setWidthScale(float scale) { }
}
