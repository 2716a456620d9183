namespace Vorlane;

/// What shows how a sword fares: being caught, splitting, free for the taking, its trail, and the lives of a heavy one.
public sealed class SwordEffect : Component
{
    /// The moments of their play that show the whole of a catch, and of a split.
    const float _catchVFXDuration = 1, _divideVFXDuration = 2;

    [Authored] readonly Particles? catchVfxs, catchSuccessVfxs, divideLight;
    [Authored] readonly Particles? _freezeGlow; // of one that anybody may take
    [Authored] readonly SceneObject? _TailParent;
    [Authored] readonly SceneObject? _heavyWordRoot;
    [Authored] readonly SceneObject[] _heavyWords = []; // one for each life
    [Authored] readonly Drawable[] _darkWords = [];     // what is left of each
    [Authored] readonly Particles? _deadWordVFX;        // when they go

    Vector2 _heavyStartPos, _heavyEndPos;
    VFXActor? _NormalTailActor, _ShootTail;

    static VFXManager? effects => GamePlay.instance?.vfxManager;

    public void init(bool isHeavy)
    {
        if (isHeavy && _heavyWords.Length > 0 && _heavyStartPos == _heavyEndPos)
            (_heavyStartPos, _heavyEndPos) = (placeOf(_heavyWords[0]), placeOf(_heavyWords[^1]));
        if (_heavyWordRoot is not null) _heavyWordRoot.Active = false;
        setFreezeGlow(false);
    }

    static Vector2 placeOf(SceneObject word) => new(word.LocalPosition.X, word.LocalPosition.Y);

    // ---- progress

    public void setCatchingDegree(float degree) => showDegree(catchVfxs, degree * _catchVFXDuration);
    public void setDivideDegree(float degree) => showDegree(divideLight, degree * _divideVFXDuration);

    static void showDegree(Particles? shown, float time)
    {
        if (shown is null || time == 0 && !shown.Object.Active) return;
        shown.Object.Active = time != 0;
        if (time != 0) shown.Show(time);
    }

    public void playCatchAni() => catchSuccessVfxs?.Play();

    public void setFreezeGlow(bool show)
    {
        if (_freezeGlow is null || show == _freezeGlow.IsPlaying) return;
        if (show) _freezeGlow.Play();
        else _freezeGlow.StopAndClear();
    }

    // ---- trails, which stay in the air when the sword goes on without them

    public void ShowNormalTail(VFXType vfxType) => _NormalTailActor ??= makeTail(vfxType);
    public void ShowShootTail(VFXType vfxType) => _ShootTail ??= makeTail(vfxType);

    VFXActor? makeTail(VFXType vfxType)
    {
        var parent = _TailParent ?? Object;
        if (effects?.generateVFX(vfxType, parent, parent.Position, default) is not { } tail) return null;
        (tail.Object.LocalPosition, tail.Object.LocalRotation) = (default, 0);
        tail.ClearTrail();
        tail.playLoop(0, null, true);
        return tail;
    }

    public void HideNormalTail(float delayTime)
    {
        if (_NormalTailActor is { } tail) leaveBehind(tail, delayTime);
        _NormalTailActor = null;
    }

    public void HideShootTail(float delayTime, Vector3 endPos)
    {
        if (_ShootTail is not { } tail) return;
        leaveBehind(tail, delayTime);
        tail.Object.Position = endPos;
        _ShootTail = null;
    }

    static void leaveBehind(VFXActor tail, float delayTime)
    {
        if (!tail.hasInit) return;
        tail.Object.SetParent(GamePlay.instance!.vfxFactory.poolRoot);
        tail.DieDelay(delayTime);
    }

    // ---- a word for each life of a heavy sword

    public void showHeavyMaxWords(int maxNum, int curNum)
    {
        if (_heavyWordRoot is null || maxNum <= 0 || maxNum < curNum) return;
        _heavyWordRoot.Active = true;
        maxNum = Math.Min(maxNum, _heavyWords.Length);
        for (int i = 0; i < _heavyWords.Length; i++)
        {
            if (maxNum > 1 && i < maxNum) _heavyWords[i].LocalPosition = new(Vector2.Lerp(_heavyStartPos, _heavyEndPos, i / (maxNum - 1f)), 0);
            _heavyWords[i].Active = i < curNum;
            _darkWords[i].Object.LocalPosition = _heavyWords[i].LocalPosition;
            _darkWords[i].Enabled = i < maxNum;
        }
    }

    public void hideHeavyWords()
    {
        if (_heavyWordRoot is not { Active: true }) return;
        _heavyWordRoot.Active = false;
        _deadWordVFX?.Play();
    }

    /// They are read whichever way the sword points, and stand above it.
    protected override void LateUpdate()
    {
        if (_heavyWordRoot is not { Active: true } words) return;
        bool isTurned = Math.Abs(MathF.IEEERemainder(Object.Rotation, 360)) > 90;
        var place = words.LocalPosition;
        words.LocalRotation = isTurned ? 180 : 0;
        words.LocalPosition = place with { Y = isTurned ? -Math.Abs(place.Y) : Math.Abs(place.Y) };
    }

    /// Each breaks with its own picture.
    public void setHeavyBreakWords(int index)
    {
        if (index < 0 || index >= _heavyWords.Length) return;
        var word = _heavyWords[index];
        word.Active = false;
        if (effects?.generateVFX(VFXType.swordHeavy_Word, null, word.Position, default) is not { } shards) return;
        foreach (var shard in shards.Object.GetAllBelow<Particles>()) shard.Choice = index;
        shards.Object.Rotation = word.Rotation;
        shards.playOnce(1.5f, null, true);
    }

    public void setLightWords(int wordNum)
    {
        if (wordNum < 0 || wordNum > _heavyWords.Length) return;
        for (int i = 0; i < _heavyWords.Length; i++) _heavyWords[i].Active = i < wordNum;
    }
}
