namespace Vorlane;

/// <summary>
/// Shows the state of a sword: the progress of a catch or a split, a glow while anyone can catch it, its trail, and the lives of
/// a heavy sword as written characters.
/// </summary>
public sealed class SwordEffect : Component
{
    /// <summary>Times in the two particle effects that show a complete catch and a complete split, in seconds.</summary>
    const float CatchVFXDuration = 1, DivideVFXDuration = 2;

    [Authored] readonly Particles? catchVfxs, catchSuccessVfxs, divideLight;
    [Authored] readonly Particles? freezeGlow; // shown while anyone can catch the sword
    [Authored] readonly SceneObject? _TailParent;
    [Authored] readonly SceneObject? heavyWordRoot;
    [Authored] readonly SceneObject[] heavyWords = []; // one for each life
    [Authored] readonly Drawable[] darkWords = []; // visible where a life is lost
    [Authored] readonly Particles? deadWordVFX; // played when the words disappear

    Vector2 heavyStartPos, heavyEndPos;
    VFXActor? normalTailActor, shootTail;

    static VFXManager? effects => GamePlay.instance?.vfxManager;

    /// <summary>
    /// Hides the lives and the glow. Called when the sword comes into use. isHeavy is true for a heavy sword, the only kind that
    /// shows lives.
    /// </summary>
    public void init(bool isHeavy)
    {
        if (isHeavy && heavyWords.Length > 0 && heavyStartPos == heavyEndPos)
            (heavyStartPos, heavyEndPos) = (positionOf(heavyWords[0]), positionOf(heavyWords[^1]));
        if (heavyWordRoot is not null) heavyWordRoot.Active = false;
        setFreezeGlow(false);
    }

    static Vector2 positionOf(SceneObject word) => new(word.LocalPosition.X, word.LocalPosition.Y);

    // ---- progress

    /// <summary>Shows the progress of a catch, from 0 (hidden) to 1.</summary>
    public void setCatchingDegree(float degree) => showDegree(catchVfxs, degree * CatchVFXDuration);

    /// <summary>Shows the progress towards a split of the sword, from 0 (hidden) to 1.</summary>
    public void setDivideDegree(float degree) => showDegree(divideLight, degree * DivideVFXDuration);

    static void showDegree(Particles? particles, float time)
    {
        if (particles is null || time == 0 && !particles.Object.Active) return;
        particles.Object.Active = time != 0;
        if (time != 0) particles.Show(time);
    }

    /// <summary>Plays the effect for a sword that was just caught, or has just split into several.</summary>
    public void playCatchAni() => catchSuccessVfxs?.Play();

    /// <summary>Shows or hides the glow of a sword that anyone can catch.</summary>
    public void setFreezeGlow(bool show)
    {
        if (freezeGlow is null || show == freezeGlow.IsPlaying) return;
        if (show) freezeGlow.Play();
        else freezeGlow.StopAndClear();
    }

    // ---- trails, which stay in the air when they are hidden, and fade there

    /// <summary>Shows the trail of a held sword, until HideNormalTail is called. Does nothing if one is shown already.</summary>
    public void ShowNormalTail(VFXType vfxType) => normalTailActor ??= spawnTail(vfxType);

    /// <summary>Shows the trail of a shot, until HideShootTail is called. Does nothing if one is shown already.</summary>
    public void ShowShootTail(VFXType vfxType) => shootTail ??= spawnTail(vfxType);

    VFXActor? spawnTail(VFXType vfxType)
    {
        var parent = _TailParent ?? Object;
        if (effects?.generateVFX(vfxType, parent, parent.Position, default) is not { } tail) return null;
        (tail.Object.LocalPosition, tail.Object.LocalRotation) = (default, 0);
        tail.ClearTrail();
        tail.playLoop(0, null, true);
        return tail;
    }

    /// <summary>Detaches the trail of a held sword. The trail stays in the air for delayTime seconds.</summary>
    public void HideNormalTail(float delayTime)
    {
        if (normalTailActor is { } tail) detachTail(tail, delayTime);
        normalTailActor = null;
    }

    /// <summary>Detaches the trail of a shot, with its end at endPos. The trail stays in the air for delayTime seconds.</summary>
    public void HideShootTail(float delayTime, Vector3 endPos)
    {
        if (shootTail is not { } tail) return;
        detachTail(tail, delayTime);
        tail.Object.Position = endPos;
        shootTail = null;
    }

    static void detachTail(VFXActor tail, float delayTime)
    {
        if (!tail.hasInit) return;
        tail.Object.SetParent(GamePlay.instance!.vfxFactory.poolRoot);
        tail.DieDelay(delayTime);
    }

    // ---- words, one for each life of a heavy sword

    /// <summary>
    /// Shows the lives of a heavy sword as a row of written characters above it. maxNum: number of characters. curNum: number of
    /// lives that are left; the other characters are dark.
    /// </summary>
    public void showHeavyMaxWords(int maxNum, int curNum)
    {
        if (heavyWordRoot is null || maxNum <= 0 || maxNum < curNum) return;
        heavyWordRoot.Active = true;
        maxNum = Math.Min(maxNum, heavyWords.Length);
        for (int i = 0; i < heavyWords.Length; i++)
        {
            if (maxNum > 1 && i < maxNum) heavyWords[i].LocalPosition = new(Vector2.Lerp(heavyStartPos, heavyEndPos, i / (maxNum - 1f)), 0);
            heavyWords[i].Active = i < curNum;
            darkWords[i].Object.LocalPosition = heavyWords[i].LocalPosition;
            darkWords[i].Enabled = i < maxNum;
        }
    }

    /// <summary>Hides the characters that show the lives of a heavy sword, with an effect.</summary>
    public void hideHeavyWords()
    {
        if (heavyWordRoot is not { Active: true }) return;
        heavyWordRoot.Active = false;
        deadWordVFX?.Play();
    }

    /// <summary>Keeps the characters that show the lives upright and above the sword, whichever way it points.</summary>
    protected override void LateUpdate()
    {
        if (heavyWordRoot is not { Active: true } words) return;
        bool isTurned = Math.Abs(MathF.IEEERemainder(Object.Rotation, 360)) > 90;
        var position = words.LocalPosition;
        words.LocalRotation = isTurned ? 180 : 0;
        words.LocalPosition = position with { Y = isTurned ? -Math.Abs(position.Y) : Math.Abs(position.Y) };
    }

    /// <summary>
    /// Shatters the written character that stands for one life of the sword. index: the character's place in the row, counted
    /// from 0. The sword loses its lives from the highest index down to 0.
    /// </summary>
    public void setHeavyBreakWords(int index)
    {
        if (index < 0 || index >= heavyWords.Length) return;
        var word = heavyWords[index];
        word.Active = false;
        if (effects?.generateVFX(VFXType.swordHeavy_Word, null, word.Position, default) is not { } shards) return;
        foreach (var shard in shards.Object.GetAllInChildren<Particles>()) shard.Choice = index;
        shards.Object.Rotation = word.Rotation;
        shards.playOnce(1.5f, null, true);
    }

    /// <summary>Shows the first wordNum of the written characters that stand for lives, and hides the others.</summary>
    public void setLightWords(int wordNum)
    {
        if (wordNum < 0 || wordNum > heavyWords.Length) return;
        for (int i = 0; i < heavyWords.Length; i++) heavyWords[i].Active = i < wordNum;
    }
}
