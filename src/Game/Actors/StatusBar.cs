namespace Vorlane;

/// Tells beside an enemy that he will strike: one stroke of the brush, from him towards where the blow will go. Where no hit can stop that,
/// it has a black shell. That of the blow which reaches her first runs full until then; all others are small and empty.
public sealed class StatusBar : Component, IChecksItself
{
    public enum BarStatus { idle, move, charge, attack, defense }

    [Authored] readonly SceneObject _core = null!;
    [Authored] readonly Sprite _drop = null!, _ink = null!;

    /// How large it is until its blow is the next.
    [Authored] readonly float _small = .64f;

    /// So full it is at once.
    [Authored] readonly float _least = .3f;

    /// In a picture that shows more than so many units across, signs are larger, up to so many times.
    [Authored] readonly float _usualView = 46, _largest = 1.6f;

    /// Its owner shows on the ground where he will strike: there is none below whoever rides a sword.
    [Authored] readonly bool _marksPlace;

    /// With which parts of these figures he will strike: they are vermilion until then, and of all their signs only the first is seen.
    [Authored] readonly Figure[] _figures = [];
    [Authored] readonly string[] _strikesWith = [];

    const float GrowTime = .12f;

    /// Units in a second, so that of blows on the same beat the nearest one counts as the first.
    const float BlowSpeed = 400;

    /// Seconds: among equals that sway the first one stays the first.
    const float Stays = .1f;

    sealed class AllShown { public readonly List<StatusBar> Signs = []; }

    public bool CanBeStopped { get; private set; }

    /// Of the blow; null if it falls with the beat.
    double? time;

    /// From 0 to 1, if it is the first.
    float grown;

    static Vector2? her => GamePlay.instance!.hero is { hasInit: true } hero ? hero.getAimPos().AsVector2() : null;
    static float roundTime => GamePlay.instance!.metronome.getRoundTime();

    /// Seconds until it strikes.
    public float secondsLeft => time is { } blow ? Math.Max((float)(blow - Time.Now), 0) : GamePlay.instance!.metronome.rest * roundTime;
    float arrival => secondsLeft + (her is { } place ? Vector2.Distance(place, Object.Place) / BlowSpeed : 0) - grown * Stays;

    public IEnumerable<string> Faults()
    {
        foreach (var figure in _figures)
            foreach (string part in _strikesWith)
                if (!figure.Has(part)) yield return $"{Object.Parent!.Name} strikes with '{part}', which '{figure.File.Key}' does not have";
    }

    /// seconds: until the blow of who does not wait for the beat.
    public void setStatus(BarStatus status, bool canBeStopped = true, float? seconds = null)
    {
        Object.Active = status == BarStatus.attack;
        CanBeStopped = canBeStopped;
        _core.Active = !canBeStopped;
        time = Time.Now + seconds;
    }

    protected override void OnEnabled()
    {
        App.Current.Shared<AllShown>().Signs.Add(this);
        grown = 0;
    }

    protected override void OnDisabled() => App.Current.Shared<AllShown>().Signs.Remove(this);

    protected override void LateUpdate()
    {
        if (GamePlay.instance?.metronome is null) return;
        if (Object.Scale.X < 0) Object.LocalScale *= new Vector2(-1, 1); // its owner looks to the right
        float step = Time.Delta / GrowTime;
        grown = Math.Clamp(grown + (First() == this ? step : -step), 0, 1);
        float size = Math.Clamp((CameraManager.instance?.mainCamera.View.Width ?? 0) / _usualView, 1, _largest);
        if (her is { } place) _drop.Object.Right = place - _drop.Object.Place;
        _drop.Object.LocalScale = new(size * float.Lerp(_strikesWith.Length > 0 ? 0 : _small, 1, grown));
        _ink.Alpha = grown * float.Lerp(1, _least, Math.Min(secondsLeft / roundTime, 1));
        foreach (var figure in _figures)
        {
            if (!figure.Object.ActiveInHierarchy) continue;
            foreach (string part in _strikesWith) figure.Heat(part);
        }
    }

    /// The one whose blow reaches her before all others; or of those that strike from further away than this, and don't mark the place themselves.
    public static StatusBar? First(float? beyond = null)
    {
        StatusBar? first = null;
        foreach (var sign in App.Current.Shared<AllShown>().Signs)
            if ((beyond is not { } far || sign.strikesFrom(far)) && (first is null || sign.arrival < first.arrival)) first = sign;
        return first;
    }

    bool strikesFrom(float distance) =>
        (!_marksPlace || GamePlay.instance!.swordManager.IsYuJianSword) && her is { } place && Vector2.Distance(place, Object.Place) >= distance;
}
