namespace Vorlane;

/// <summary>
/// Skill of a corrupted monk, a boss: he stands among copies of himself, and all of them dive at the hero. Only he returns; the
/// copies vanish. Used by the prefab monk-divided.
/// </summary>
public sealed class DivideSkill : ErosionMonkBaseSkill
{
    const float ReadyTime = .2f, SprintMoveDuration = 1;

    [Authored] readonly SceneObject[] _DividePointParents = []; // children mark the positions of one group, chosen at random
    [Authored] readonly SceneObject _BackPoint = null!;
    [Authored] readonly float _JumpBackDuration = 1.2f, _BackDelay = .5f;

    Vector2 backPos;
    bool isCanbeBroken;

    /// <summary>Always Divide.</summary>
    public override ErosionMonkSkillName SkillName => ErosionMonkSkillName.Divide;

    /// <summary>Prepares the skill for this monk, and remembers the marked position to which he leaps back after each attack.</summary>
    public override void Init(ErosionMonk boss)
    {
        base.Init(boss);
        backPos = _BackPoint.Position2D;
    }

    /// <summary>Does nothing: this skill has no levels.</summary>
    public override void SetLevel(int level) { }

    /// <summary>
    /// Starts the preparation: the monk moves to one of several marked positions, and copies of him appear at the others. Then
    /// calls OnPrepareEnd of the monk.
    /// </summary>
    public override void Prepare() => StartRoutine(CoPrepare());

    IEnumerator<Wait> CoPrepare()
    {
        Boss.Body.Play("sprintReady");
        yield return Wait.Seconds(ReadyTime);
        isCanbeBroken = true;
        var random = App.Current.Random;
        // The positions are read now, because the points move with the boss.
        List<Vector2> positions = [.. random.Pick(_DividePointParents).Children.Select(static point => point.Position2D)];
        int own = random.Range(0, positions.Count);
        for (int i = 0; i < positions.Count; i++)
            if (i != own) game.enemyManager.generateEnemy(EnemyType.ErosionMonkDivide, positions[i]);
        Boss.Object.Position2D = positions[own];
        Boss.UpdateFace();
        Boss.OnPrepareEnd();
    }

    /// <summary>
    /// Starts the attack: the monk dives at the hero, leaps back to his marked position and reports the end. His copies dive by
    /// themselves. If the hero isn't in play, nothing happens and nothing is reported.
    /// </summary>
    public override void Attack() => StartRoutine(CoAttack());

    IEnumerator<Wait> CoAttack()
    {
        if (hero is null) yield break;
        var target = hero.getFootPos();
        Boss.tiltTowards(target);
        Boss.Body.Play("run");
        Boss.Weapon.Object.Active = true;
        yield return Boss.Object.MoveTo(target, SprintMoveDuration).Ease(Ease.Linear);
        standUp();
        yield return StartRoutine(CoBack());
        Boss.OnAttackEnd();
    }

    // Ends the dive, whatever stopped it: the monk stands upright, without a weapon, and can't be interrupted any more.
    void standUp() => (Boss.Object.Rotation, Boss.Weapon.Object.Active, isCanbeBroken) = (0, false, false);

    // The monk leaps back to his position, facing left as always.
    IEnumerator<Wait> CoBack()
    {
        Boss.updateFaceDirection(PureMoveAbility.FaceDirection.left);
        Boss.Body.Play("jump");
        yield return Wait.Seconds(_BackDelay);
        yield return Boss.Object.MoveTo(backPos, _JumpBackDuration).Ease(Ease.Linear);
    }

    /// <summary>Interrupts the skill: the monk leaps back to his marked position, then reports that he has recovered.</summary>
    public override void Broken()
    {
        if (isCanbeBroken) Stop(); // otherwise the start of the preparation, or an earlier leap back, goes on
        StartRoutine(CoBroken());
    }

    IEnumerator<Wait> CoBroken()
    {
        yield return StartRoutine(CoBack());
        Boss.OnBrokenEnd();
    }

    /// <summary>Ends the skill at once, without a report. The monk stands upright where he is. His copies aren't removed.</summary>
    public override void Stop()
    {
        base.Stop();
        App.Current.Tweens.Kill(Boss.Object);
        standUp();
    }
}
