namespace Vorlane;

/// <summary>One of the two older twins. His body can't be hurt, only his parts.</summary>
public sealed class OxHeadHorseFace : BossOfParts
{
    [Authored] readonly Danmaku _Danmaku = null!;
    [Authored] readonly HookSoulChain _HookSoulChain = null!;
    [Authored] readonly Summoner _Summoner = null!;

    OxHeadHorseFaceController controller = null!;
    OxHeadPart[] limbs = [];

    public override OxHeadPart[] parts => limbs;
    public Figure Body => animation!;

    /// <summary>Starts the twin and his parts. Each group holds the same part of both twins.</summary>
    public void join(OxHeadHorseFaceController owner, RelationGroup[] groups)
    {
        controller = owner;
        init();
        canBeAimingAt = false;
        limbs = [_Danmaku, _HookSoulChain, _Summoner];
        for (int i = 0; i < parts.Length; i++) parts[i].join(this, groups[i]);
    }

    public override void onTurn()
    {
        base.onTurn();
        foreach (var part in parts) part.onTurn();
    }

    /// <summary>Lets a part attack. attackType is its index in parts.</summary>
    public void SelectAttackType(int attackType, int level)
    {
        ZLog.LogFormat("{0} SelectAttackType attackType:{1}", Object.Name, attackType);
        parts[attackType].OnAttack(level);
    }

    /// <summary>Called when a part of the twin is lost.</summary>
    public void OnPartDeath() => controller.OnPartDeath();
}
