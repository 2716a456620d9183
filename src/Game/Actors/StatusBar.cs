namespace Vorlane;

/// Tells over an enemy's head that he will strike on the next beat: a red dot, and a ring that closes round it until then.
public sealed class StatusBar : Component
{
    public enum BarStatus { idle, move, charge, attack, defense }

    [Authored] readonly SceneObject _ring = null!;

    /// So much wider than the dot the ring begins.
    [Authored] readonly float _widest = 2.4f;

    public void setStatus(BarStatus status) => Object.Active = status == BarStatus.attack;

    protected override void LateUpdate() => _ring.LocalScale = new(1 + (_widest - 1) * (GamePlay.instance?.metronome.rest ?? 0));
}
