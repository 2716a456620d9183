using Skill;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>An enemy whose attacks are skills defined in content, not in code. It prepares a skill on one beat and uses it on the next.</summary>
public sealed class SkilledEnemy : BeatEnemy<SkilledEnemy>, IValidatable
{
    const float DieTime = .15f;

    /// <summary>One skill in the list that the enemy goes through again and again.</summary>
    public sealed class ScheduledSkill
    {
        /// <summary>The skill's key in the enemy's collection of skills.</summary>
        public string skillId = "";

        /// <summary>The name of a variable in <see cref="GraphValues"/>. While that is true, this skill is skipped. Empty for none.</summary>
        public string unless = "";
    }

    // Used one after the other, again and again.
    [Authored] readonly ScheduledSkill[] turns = [];
    [Authored] readonly SkillComponent skills = null!;
    [Authored] readonly GraphValues memory = null!;
    [Authored] readonly Animator animator = null!;
    [Authored] readonly Shield? shield;

    int next;

    /// <summary>Reports skills in the list that the enemy doesn't have.</summary>
    public IEnumerable<string> FindErrors()
    {
        foreach (var scheduled in turns)
            if (!skills.HasSkill(scheduled.skillId)) yield return $"{Object.Name} doesn't have the skill '{scheduled.skillId}'";
    }

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Creates the state that prepares a skill. The enemy begins with the first skill of its list, which is its entrance.</summary>
    protected override State createFirstState() => new PrepareState();

    /// <summary>Puts the enemy into play, at the start of its list of skills and with all variables false.</summary>
    public override void init()
    {
        if (shield is not null) equip(shield);
        memory.Clear();
        next = 0;
        skills.OnSkillAttackEnd += OnSkillAttackEnd;
        base.init();
        skills.RerunInitialActions();
    }

    /// <summary>Cancels the current skill and takes the enemy out of play.</summary>
    public override void unInit()
    {
        skills.OnSkillAttackEnd -= OnSkillAttackEnd;
        skills.BrokenSkill();
        base.unInit();
    }

    /// <summary>Does nothing: the enemy faces the hero, wherever it moves.</summary>
    protected override void faceDirUpdateEventHandler(PureMoveAbility.FaceDirection dir) { }

    void OnSkillAttackEnd(string skillId) => sendEvent(EnemyEvent.ID.onAttackEnd);

    /// <summary>Plays the death and removes the enemy.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        moveAbility!.stop();
        playDeathEffect(VFXType.EnemyDeath3, DieTime);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_MoHua_Die);
        yield return Wait.Seconds(DieTime);
        dispose();
    }

    /// <summary>True if the settings of the current skill allow hits to interrupt it.</summary>
    protected override bool canBeInterrupted => skills.CurrentSkillData?.interruptType is TypeOfInterruption.FromDamage or TypeOfInterruption.FromAll;

    /// <summary>Always true: the enemy flashes at every hit.</summary>
    protected override bool flashesAtEveryHit => true;

    /// <summary>Cancels the skill and plays the animation of an interruption.</summary>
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
            var scheduled = turns[next++ % turns.Length];
            if (scheduled.unless.Length > 0 && memory.Get(scheduled.unless)) continue;
            skills.SelectCurrentSkill(scheduled.skillId);
            return;
        }
    }

    /// <summary>The enemy rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Turns the enemy to the hero.</summary>
        public override void enter(SkilledEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.startLookAt();
            owner.myHealth!.setStatus(StatusBar.BarStatus.charge);
        }

        /// <summary>Prepares the next skill.</summary>
        protected override void onTurn(SkilledEnemy owner) => owner.fsm!.changeState(new PrepareState());
    }

    /// <summary>The enemy prepares a skill until the next beat. A hit cancels it, if the skill allows that.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Selects the next skill, warns of it and starts its preparation.</summary>
        public override void enter(SkilledEnemy owner, object? param)
        {
            owner.selectSkill(); // first, because the skill decides whether a hit can cancel it
            base.enter(owner, param);
            owner.skills.Prepare();
        }

        /// <summary>Uses the skill.</summary>
        protected override void onTurn(SkilledEnemy owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The enemy uses its skill. Ends when the skill reports its end, or on the next beat.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the attack of the skill.</summary>
        public override void enter(SkilledEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.stopLookAt();
            owner.myHealth!.setStatus(StatusBar.BarStatus.idle);
            owner.skills.Attack();
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onAttackEnd(SkilledEnemy owner) => owner.fsm!.changeState(new IdleState());

        /// <summary>Changes to the state of rest, even if the skill hasn't reported its end.</summary>
        protected override void onTurn(SkilledEnemy owner) => owner.fsm!.changeState(new IdleState());
    }
}
