using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane.JudgeBossSkill;

/// <summary>
/// Skill of the judge's pen: it writes words into the air, then a seal with these words comes down on the hero. Destroying one of
/// the words interrupts the skill.
/// </summary>
public sealed class JudgePenSkill : JudgeBossBaseSkill, IGizmos
{
    /// <summary>Settings for one level of the skill.</summary>
    public sealed class JudgePenSkillData
    {
        /// <summary>Interval: additional pause between two words, in seconds. WordDuration: seconds for which each word can be hit.</summary>
        public float Interval, WordDuration = 4;

        /// <summary>Number of words in the sentence.</summary>
        public int WordNum = 3;

        /// <summary>Resilience: health of each word. Damage: damage of the seal.</summary>
        public int Resilience = 200, Damage = 50;

        /// <summary>Object whose children mark the positions where words may appear.</summary>
        public SceneObject WritePosParent = null!;
    }

    const float ScaleTime = .5f, WordTime = 3, DelayToHurt = .72f, DelayShowWord = 2;

    // Offset from the middle of a word to the pen.
    static readonly Vector2 PenOffset = new(1.54f, 2.1f);

    // The smaller the depth, the nearer it is to the camera.
    const float PenDepth = -5, WordDepth = -20;
    static readonly Color yellow = new(1, .9f, 0);

    [Authored] readonly float _AnimDuration = .5f, _WriteDuration = 3;
    [Authored] readonly Animator _Animator = null!;
    [Authored] readonly AnimatorStateBehaviour _SMBehaviour = null!; // adjusts the speed of the writing motion to the length of a beat
    [Authored] readonly VFXActor _PenReadyEffect = null!, _PenStartAttackEffect = null!;
    [Authored(Main = true)] readonly JudgePenSkillData[] _JudgePenSkillDatas = [];

    // The words, and their marks on the seal. A sentence of three words uses the first, the second and the fourth.
    [Authored] readonly JudgeWordNew[] _JudgeWords = [];
    [Authored] readonly VFXActor[] _WordStamps = [];

    // The seal for three words, then the seal for any other number.
    [Authored] readonly WordStampActor[] _StampActors = [];

    readonly List<Vector2> unUsedSlots = [];
    Vector3 oriPos;
    JudgePenSkillData currentSkillData = null!;
    WordStampActor? currentStampActor;
    Routine? prepareCo;
    Tween? returnMove;

    /// <summary>Always JudgePen.</summary>
    public override JudgeBossSkillName SkillName => JudgeBossSkillName.JudgePen;

    JudgePen pen => (JudgePen)RelatedModule;

    /// <summary>Puts the words and the seals into play, hidden, and remembers the pen's position.</summary>
    public override void Init()
    {
        oriPos = Object.Position;
        foreach (var word in _JudgeWords)
        {
            game.enemyWeaponManager.RegisterActor(word);
            word.Object.Active = false;
        }
        foreach (var seal in _StampActors)
        {
            seal.init();
            (seal.owner, seal.Object.Active) = (pen, false);
        }
        foreach (var effect in (ReadOnlySpan<VFXActor>)[_PenReadyEffect, _PenStartAttackEffect, .. _WordStamps]) effect.init();
    }

    /// <summary>Sets the level, from 0, with its number of words and the seal that fits it.</summary>
    public override void SetLevel(int level)
    {
        base.SetLevel(level);
        currentSkillData = _JudgePenSkillDatas[level];
        currentStampActor = _StampActors[currentSkillData.WordNum == 3 ? 0 : 1];
    }

    /// <summary>
    /// Starts the preparation: shows an effect and finds the positions for the words. Calls OnPrepareEnd at once, because that
    /// takes no time.
    /// </summary>
    public override void Prepare()
    {
        play(SoundEvents.Play_PanGuan_Skill02_XuLi);
        _PenReadyEffect.playLoop(0, null, false);
        unUsedSlots.Clear();
        foreach (var point in currentSkillData.WritePosParent.Children)
            if (point.Active) unUsedSlots.Add(point.Position2D);
        OnPrepareEnd?.Invoke();
    }

    /// <summary>
    /// Starts the attack: the pen writes the words one after the other, then the seal comes down on the hero. Calls OnAttackEnd
    /// afterwards.
    /// </summary>
    public override void Attack()
    {
        prepareCo?.Stop();
        prepareCo = StartRoutine(CoAttack());
    }

    IEnumerator<Wait> CoAttack()
    {
        var data = currentSkillData;
        var seal = currentStampActor!;
        play(SoundEvents.Play_PanGuan_Skill02_Blush);
        _PenReadyEffect.stop();
        _PenStartAttackEffect.playOnce(ScaleTime, null, false);
        seal.Object.Position2D = game.hero!.WordEffectPos.Position2D;
        _Animator.SetTrigger("AttackScale");
        yield return Wait.Seconds(ScaleTime);
        for (int i = 0; i < data.WordNum; i++)
        {
            if (GetUnusedSlot() is not { } position)
            {
                App.Current.Journal.Error("没有空闲坐标点!");
                yield break;
            }
            float writeTime = GetWriteDuration();
            Object.Position = new(position + PenOffset, PenDepth);
            _SMBehaviour.SetSpeed(WordTime / writeTime);
            _Animator.SetTrigger("Write");
            yield return Wait.Seconds(.3f * writeTime);
            write(GetJudgeWord(i), position, data);
            yield return Wait.Seconds(2.9f);
            play(SoundEvents.Play_PanGuan_Skill02_Blush_hit);
            yield return Wait.Seconds(.1f);
            showMark(GetMarkWord(i), GetWordStampPosition(i));
            yield return Wait.Seconds(writeTime - .3f * writeTime - DelayShowWord + (i < data.WordNum - 1 ? data.Interval : 0));
        }
        Object.Position = oriPos;
        pen.SetCanAim();
        _Animator.SetTrigger("ForceToIdle");
        yield return Wait.Seconds(1);
        set(seal, data.Damage);
        yield return Wait.Seconds(DelayToHurt);
        OnAttackEnd?.Invoke();
    }

    // Lets the seal come down on the hero.
    void set(WordStampActor seal, int damage)
    {
        (seal.Object.Active, seal.owner) = (true, Boss);
        seal.SetDamage(damage);
        seal.Fire(Object.Position2D, game.hero!.getAimPos().AsVector2(), true);
        hideMarks();
        play(SoundEvents.Play_PanGuan_Skill03_Seal);
    }

    // Shows a word, which can be destroyed.
    void write(JudgeWordNew word, Vector2 position, JudgePenSkillData data)
    {
        word.SetHealth(data.Resilience);
        word.Object.Position = new(position, WordDepth);
        word.Object.Active = true;
        word.PlayEffect(data.WordDuration);
        word.OnDeath = OnWordDeath;
    }

    /// <summary>Returns the seconds that the pen needs to write a word. The longer the time between two beats, the longer this takes.</summary>
    public float GetWriteDuration() => _WriteDuration * UserDataManager.Instance.OnTurnDurationScale();

    /// <summary>Returns a random position that no word of this attack has used yet, and marks it as used. Null if there is none.</summary>
    public Vector2? GetUnusedSlot()
    {
        if (unUsedSlots.Count == 0) return null;
        var position = App.Current.Random.Pick(unUsedSlots);
        unUsedSlots.Remove(position);
        return position;
    }

    /// <summary>Returns the word with this index in the current sentence, from 0.</summary>
    public JudgeWordNew GetJudgeWord(int i) => _JudgeWords[entryOf(i)];

    /// <summary>Returns the effect that shows a word on the seal. i: index of the word in the current sentence, from 0.</summary>
    public VFXActor GetMarkWord(int i) => _WordStamps[entryOf(i)];

    /// <summary>Returns where a word stands on the seal, as a world position. i: index of the word in the current sentence, from 0.</summary>
    public Vector2 GetWordStampPosition(int i) => currentStampActor!.GetWordPosition(i);

    // The index for word number i: with three words, the third one is skipped.
    int entryOf(int i) => currentSkillData.WordNum == 3 && i == 2 ? 3 : i;

    static void showMark(VFXActor mark, Vector2 position)
    {
        mark.Object.Active = true;
        mark.Object.Position2D = position;
        mark.playLoop(0, null, false);
    }

    void hideMarks()
    {
        foreach (var mark in _WordStamps)
        {
            mark.stop();
            mark.Object.Active = false;
        }
    }

    void OnWordDeath(BaseWeapon word) => pen.Raise(BossEvent.OnBroken);

    /// <summary>Draws debug shapes: the positions where words may appear, for all levels.</summary>
    public void DrawGizmos()
    {
        foreach (var data in _JudgePenSkillDatas)
            foreach (var point in data.WritePosParent.Children)
                if (point.Active) ZGizmos.DrawSphere(point.Position2D, 1, yellow);
    }

    /// <summary>
    /// Interrupts the skill: destroys the words and the seal, and lets the pen fly back to its position. Calls OnBrokenEnd when
    /// the pen has arrived there.
    /// </summary>
    public override void Broken()
    {
        prepareCo?.Stop();
        _Animator.SetTrigger("ForceToIdle");
        foreach (var word in _JudgeWords) word.DestroySelf();
        hideMarks();
        currentStampActor?.DestroySelf();
        returnMove?.Kill();
        returnMove = Object.MoveTo(oriPos, _AnimDuration).OnComplete(() => OnBrokenEnd?.Invoke());
    }

    /// <summary>
    /// Ends the skill: destroys the words and the seal, and lets the pen fly back to its position. Calls OnBrokenEnd when the pen
    /// has arrived there, as after an interruption.
    /// </summary>
    public override void Stop()
    {
        if (_PenReadyEffect.hasInit) _PenReadyEffect.stop();
        Broken();
    }
}
