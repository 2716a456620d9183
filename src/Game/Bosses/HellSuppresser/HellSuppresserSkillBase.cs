namespace Vorlane;

/// The numbers are also the tracks on which the arms move by themselves; the crown has none.
public enum HellSuppresserSkill { Summon, Damaku, Laser, Annulus, Palm }

/// An art of the king, worked by some of his arms. It breaks when one of them falls, and is lost when all are down.
public abstract class HellSuppresserSkillBase : Component
{
    [Authored] protected readonly HellSuppresserModule[] _RelatedModules = [];

    /// Glows while they gather.
    [Authored] protected readonly SceneObject? _ReadyEffect;

    /// Until its end, or until it breaks.
    protected bool hasPrepared;
    protected HellSuppresserBossNew king { get; private set; } = null!;

    protected static GamePlay game => GamePlay.instance!;
    protected static SoundController sound => SoundController.Instance;
    protected static Hero? hero => game.hero is { hasInit: true } here ? here : null;

    public int Level { get; set; }
    public abstract HellSuppresserSkill SkillType { get; }

    public virtual void Init(HellSuppresserBossNew owner)
    {
        king = owner;
        hasPrepared = false;
        foreach (var module in _RelatedModules) module.OnDeathCallback += OnRelatedModulesDeath;
    }

    public virtual void UnInit()
    {
        StopRoutines();
        foreach (var module in _RelatedModules) module.OnDeathCallback -= OnRelatedModulesDeath;
    }

    /// Seconds between the beat and the first blow.
    protected abstract float FirstBlow { get; }

    public abstract void DoPrepare();
    public abstract void DoAttack();

    public virtual void DoBroken()
    {
        StopRoutines();
        complete();
    }

    protected void complete()
    {
        relax();
        king.OnCompleted(this);
    }

    protected void relax()
    {
        hasPrepared = false;
        showThreat(false);
        if (SkillType != HellSuppresserSkill.Summon) king.Body.Empty((int)SkillType, .4f);
    }

    protected bool isLost => !Array.Exists(_RelatedModules, static module => module.isAlive);
    public bool IsUsable() => Array.TrueForAll(_RelatedModules, static module => module.isAlive);

    public void atkEnable(bool enable)
    {
        foreach (var module in _RelatedModules) module.setAtkEnable(enable);
    }

    void OnRelatedModulesDeath()
    {
        if (isLost) king.OnSkillDisponse(this);
        DoBroken();
    }

    // ---- how the arms move

    protected TrackEntry gesture(string motion, bool loops = true) => king.Body.Play(motion, loops, (int)SkillType);

    /// Marks what strikes until the first blow after the next beat, or for the given seconds. Only an arm that falls breaks an art.
    protected void showThreat(bool show, float? seconds = null)
    {
        _ReadyEffect?.Active = show;
        foreach (var module in _RelatedModules)
            module.health?.setStatus(show ? StatusBar.BarStatus.attack : StatusBar.BarStatus.idle, seconds: seconds, late: FirstBlow);
    }

    /// The hands of an art that goes on are marked until each of its blows.
    protected Wait untilBlow(float seconds)
    {
        if (hasPrepared) showThreat(true, seconds);
        return Wait.Seconds(seconds);
    }
}
