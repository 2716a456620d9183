namespace Vorlane;

/// Tells over an enemy's head that he will strike on the next beat: a thick red dab on bare paper, and a ring of a rough brush that turns and closes round it until then.
public sealed class StatusBar : Component
{
    public enum BarStatus { idle, move, charge, attack, defense }

    [Authored] readonly SceneObject _ring = null!;

    /// So much wider than at the blow the ring begins, and turned by so many degrees.
    [Authored] readonly float _widest = 2.2f, _turned = 160;

    public void setStatus(BarStatus status) => Object.Active = status == BarStatus.attack;

    protected override void LateUpdate()
    {
        float rest = GamePlay.instance?.metronome.rest ?? 0;
        (_ring.LocalScale, _ring.LocalRotation) = (new(1 + (_widest - 1) * rest), _turned * rest);
    }
}
