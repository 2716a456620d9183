using Skill;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>An enemy whose attacks are skills defined in content. It prepares a skill on one beat and uses it on the next.</summary>
public sealed class SkilledEnemy : BeatEnemy<SkilledEnemy>, IValidatable
{
    const float DieTime = .15f;

    /// <summary>An entry in the list of skills that the enemy uses in turn.</summary>
    public sealed class Turn
    {
        public string skillId = "";

        /// <summary>Name of a value of the enemy's graph. Once it is set, this skill is skipped. Empty for none.</summary>
        public string unless = "";
    }

    // Used one after the other, again and again.
    [Authored] readonly Turn[] turns = [];
    [Authored] readonly SkillComponent skills = null!;
    [Authored] readonly GraphValues memory = null!;
    [Authored] readonly Animator animator = null!;
    [Authored] readonly Shield? shield;

    int next;

    public IEnumerable<string> FindErrors()
    {
        foreach (var turn in turns)
            if (!skills.Knows(turn.skillId)) yield return $"{Object.Name} has not learned the skill '{turn.skillId}'";
    }

    protected override State restState() => new IdleState();

    // The first skill is the enemy's entrance, so there is no rest before it.
    protected override State firstState() => new PrepareState();

    public override void init()
    {
        if (shield is not null) equip(shield);
        memory.Clear();
        next = 0;
        skills.OnSkillAttackEnd += OnSkillAttackEnd;
        base.init();
        skills.StartAnew();
    }

    public override void unInit()
    {
        skills.OnSkillAttackEnd -= OnSkillAttackEnd;
        skills.BrokenSkill();
        base.unInit();
    }

    // Empty because the enemy always faces the hero, wherever it moves.
    protected override void faceDirUpdateEventHandler(PureMoveAbility.FaceDirection dir) { }

    void OnSkillAttackEnd(string skillId) => sendEvent(EnemyEvent.ID.onAttackEnd);

    protected override IEnumerator<Wait> CoDie()
    {
        moveAbility!.stop();
        playDeathEffect(VFXType.EnemyDeath3, DieTime);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_MoHua_Die);
        yield return Wait.Seconds(DieTime);
        dispose();
    }

    protected override bool canBeInterrupted => skills.CurrentSkillData?.interruptType is TypeOfInterruption.FromDamage or TypeOfInterruption.FromAll;

    protected override bool flashesAtEveryHit => true;

    protected override void onInterrupted()
    {
        skills.BrokenSkill();
        animator.SetTrigger("Broken");
        cancelAttack(new InterruptedState());
    }

    // Selects the next skill that isn't skipped.
    void selectSkill()
    {
        for (int i = 0; i < turns.Length; i++)
        {
            var turn = turns[next++ % turns.Length];
            if (turn.unless.Length > 0 && memory.Get(turn.unless)) continue;
            skills.SelectCurrentSkill(turn.skillId);
            return;
        }
    }

    sealed class IdleState : State
    {
        public override void enter(SkilledEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.startLookAt();
            owner.myHealth!.setStatus(StatusBar.BarStatus.charge);
        }

        protected override void onTurn(SkilledEnemy owner) => owner.fsm!.changeState(new PrepareState());
    }

    sealed class PrepareState : TelegraphState
    {
        public override void enter(SkilledEnemy owner, object? param)
        {
            owner.selectSkill(); // first, because the skill decides whether a hit can cancel it
            base.enter(owner, param);
            owner.skills.Prepare();
        }

        protected override void onTurn(SkilledEnemy owner) => owner.fsm!.changeState(new AttackState());
    }

    // Lasts until the skill reports its end, but no longer than a beat.
    sealed class AttackState : State
    {
        public override void enter(SkilledEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.stopLookAt();
            owner.myHealth!.setStatus(StatusBar.BarStatus.idle);
            owner.skills.Attack();
        }

        protected override void onAttackEnd(SkilledEnemy owner) => owner.fsm!.changeState(new IdleState());
        protected override void onTurn(SkilledEnemy owner) => owner.fsm!.changeState(new IdleState());
    }
}
