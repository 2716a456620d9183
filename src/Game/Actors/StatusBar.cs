namespace Vorlane;

/// Tells over an enemy's head that he will strike: a red drop points to where the blow will go, and a ring of a rough brush
/// turns and closes round it until then. Where no hit can stop the blow, the drop has a black core.
public sealed class StatusBar : Component
{
    public enum BarStatus { idle, move, charge, attack, defense }

    [Authored] readonly SceneObject _ring = null!, _drop = null!, _core = null!;

    /// So much wider than a beat before the blow the ring begins, and turned by so many degrees.
    [Authored] readonly float _widest = 1.45f, _turned = 160;

    /// In a picture that shows more than so many units across, signs are larger, up to so many times.
    [Authored] readonly float _usualView = 46, _largest = 1.6f;

    /// Whoever stands beside her has a sign so much larger than somebody at this distance.
    [Authored] readonly float _nearest = 1.3f, _far = 24;

    public bool CanBeStopped { get; private set; }

    /// Of the blow; null if it falls with the beat.
    double? time;

    /// seconds: until the blow of who does not wait for the beat.
    public void setStatus(BarStatus status, bool canBeStopped = true, float? seconds = null)
    {
        Object.Active = status == BarStatus.attack;
        CanBeStopped = canBeStopped;
        _core.Active = !canBeStopped;
        time = Time.Now + seconds;
    }

    protected override void LateUpdate()
    {
        if (GamePlay.instance?.metronome is not { } beat) return;
        if (Object.Scale.X < 0) Object.LocalScale *= new Vector2(-1, 1); // its owner looks to the right
        float rest = time is { } blow ? Math.Max((float)(blow - Time.Now), 0) / beat.getRoundTime() : beat.rest;
        float size = Math.Clamp((CameraManager.instance?.mainCamera.View.Width ?? 0) / _usualView, 1, _largest);
        if (GamePlay.instance.hero is { hasInit: true } hero)
        {
            var way = _drop.Right = hero.getAimPos().AsVector2() - _drop.Place;
            size *= 1 + (_nearest - 1) * Math.Max(1 - way.Length() / _far, 0);
        }
        (_ring.LocalScale, _ring.LocalRotation) = (new(size * (1 + (_widest - 1) * rest)), _turned * rest);
        _drop.LocalScale = new(size);
    }
}
