namespace Vorlane;

/// One of the two bodies. Nothing hurts it but what its parts lose.
public sealed class OxHeadHorseFace : BossOfParts
{
    [Authored] readonly Danmaku _Danmaku = null!;
    [Authored] readonly HookSoulChain _HookSoulChain = null!;
    [Authored] readonly Summoner _Summoner = null!;

    OxHeadHorseFaceController controller = null!;
    OxHeadPart[] limbs = [];

    public override OxHeadPart[] parts => limbs;
    public Figure Body => animation!;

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

    /// A kind of part, and how hard it strikes.
    public void SelectAttackType(int attackType, int level)
    {
        ZLog.LogFormat("{0} SelectAttackType attackType:{1}", Object.Name, attackType);
        parts[attackType].OnAttack(level);
    }

    public void OnPartDeath() => controller.OnPartDeath();
}
