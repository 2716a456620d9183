namespace Vorlane;

/// One of the two bodies. Nothing hurts it but what its parts lose.
public sealed class OxHeadHorseFace : BaseEnemy
{
    [Authored] readonly Danmaku _Danmaku = null!;
    [Authored] readonly HookSoulChain _HookSoulChain = null!;
    [Authored] readonly Summoner _Summoner = null!;

    OxHeadHorseFaceController controller = null!;

    public OxHeadPart[] parts { get; private set; } = [];
    public Figure Body => _animation!;

    public void join(OxHeadHorseFaceController owner, RelationGroup[] groups)
    {
        controller = owner;
        init();
        stopLookAt();
        canBeAimingAt = false;
        parts = [_Danmaku, _HookSoulChain, _Summoner];
        for (int i = 0; i < parts.Length; i++) parts[i].join(this, groups[i]);
    }

    public override void unInit()
    {
        foreach (var part in parts)
            if (part.hasInit) part.unInit();
        base.unInit();
    }

    public override void onTurn()
    {
        base.onTurn();
        foreach (var part in parts) part.onTurn();
    }

    public override void onHurt(int realDamage, HurtPos pos) { }

    public void OnPartDeath() => controller.OnPartDeath();
}
