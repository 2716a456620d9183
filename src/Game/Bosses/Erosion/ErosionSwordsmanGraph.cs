namespace Vorlane;

/// <summary>
/// State machine of the corrupted swordsman, a boss. He uses his skills in a fixed order: each prepares on one beat and attacks
/// on the next. Enough damage interrupts him, except while he charges. While he stands among his copies, a single hit on him is
/// enough.
/// </summary>
public sealed class ErosionSwordsmanGraph : AttackGraph
{
    /// <summary>Skills of the swordsman: a charge, a thrown javelin, and charges among copies.</summary>
    public enum Skill { SprintSkill, DanmakuSkill, DivideSkill }

    [Authored(Main = true)] readonly Skill[] skills = [Skill.SprintSkill, Skill.DanmakuSkill, Skill.DivideSkill];

    // Health that the swordsman must lose, counted from the start of his preparation, before a hit interrupts his skill.
    [Authored] readonly int poise = 200;

    ErosionSwordsmanNew swordsman = null!;
    int next, healthBefore;

    Skill SelectedSkill => skills[next % skills.Length];

    bool IsShaken => swordsman.isAmongCopies || healthBefore - swordsman.health!.curHealth >= poise;

    /// <summary>Finds the swordsman on the same object.</summary>
    protected override void Wake() => swordsman = Get<ErosionSwordsmanNew>()!;

    /// <summary>Starts in the idle state, with the first skill selected.</summary>
    protected override void OnEnabled() => (state, next) = (State.Idle, 0);

    /// <summary>Changes the swordsman's state and starts what belongs to the new one. Each return to idle selects the next skill.</summary>
    protected override void handle(BossEvent bossEvent)
    {
        switch (bossEvent)
        {
            case BossEvent.OnTurn when state == State.Idle:
                healthBefore = swordsman.health!.curHealth;
                enter(State.Preparing, prepare());
                break;
            case BossEvent.OnPrepareEnd when state == State.Preparing: state = State.Ready; break;
            case BossEvent.OnTurn when state == State.Ready: enter(State.Attacking, attack()); break;
            case BossEvent.OnBroken when IsShaken
                && (state is State.Preparing or State.Ready || state == State.Attacking && SelectedSkill != Skill.SprintSkill):
                enter(State.Broken, swordsman.DevideBroken());
                break;
            case BossEvent.BackToIdle:
                next++;
                enter(State.Idle);
                swordsman.DoIdle();
                break;
            case BossEvent.OnDeath:
                runSteps();
                swordsman.DoDie();
                break;
        }
    }

    IEnumerator<Wait> prepare() => SelectedSkill switch
    {
        Skill.SprintSkill => swordsman.SprintSkillPrepare(),
        Skill.DanmakuSkill => swordsman.DanmakuSkillPrepare(),
        _ => swordsman.DoDevide(),
    };

    IEnumerator<Wait> attack() => SelectedSkill switch
    {
        Skill.SprintSkill => swordsman.SprintSkillAttack(),
        Skill.DanmakuSkill => swordsman.DanmakuSkillAttack(),
        _ => swordsman.DoDevideAttack(),
    };
}
