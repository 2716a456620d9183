namespace Vorlane;

/// Tells over an enemy's head that he will strike: a thick red dab on bare paper, and a ring of a rough brush that turns and closes
/// round it until then. Where no hit can stop the blow, the paper is black.
public sealed class StatusBar : Component
{
    public enum BarStatus { idle, move, charge, attack, defense }

    [Authored] readonly SceneObject _ring = null!;
    [Authored] readonly Sprite _dab = null!;

    /// So much wider than a beat before the blow the ring begins, and turned by so many degrees.
    [Authored] readonly float _widest = 2.2f, _turned = 160;

    [Authored] readonly Color _unstoppable = new(.2f, .18f, .17f);

    /// Of the blow; null if it falls with the beat.
    double? time;

    /// seconds: until the blow of who does not wait for the beat.
    public void setStatus(BarStatus status, bool canBeStopped = true, float? seconds = null)
    {
        Object.Active = status == BarStatus.attack;
        _dab.Tint = canBeStopped ? Color.White : _unstoppable;
        time = Time.Now + seconds;
    }

    protected override void LateUpdate()
    {
        if (GamePlay.instance?.metronome is not { } beat) return;
        float rest = time is { } blow ? Math.Max((float)(blow - Time.Now), 0) / beat.getRoundTime() : beat.rest;
        (_ring.LocalScale, _ring.LocalRotation) = (new(1 + (_widest - 1) * rest), _turned * rest);
    }
}
