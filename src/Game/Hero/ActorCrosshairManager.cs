namespace Vorlane;

/// Shows at whom the hero aims.
public sealed class ActorCrosshairManager : Component
{
    public void SetCrosshairAnimDuration(float duration) { }
    public void refreshCrosshairs() { }
    public Vector2 GetAimRandomPointByActor(BaseActor baseActor) => baseActor.getAimPos().AsVector2();
}
