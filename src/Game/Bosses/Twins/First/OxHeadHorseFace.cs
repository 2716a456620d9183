namespace Vorlane;

/// <summary>One of the twins in the older version of these bosses. His body can't be hurt, only his parts.</summary>
public sealed class OxHeadHorseFace : BossOfParts
{
    [Authored] readonly Danmaku _Danmaku = null!;
    [Authored] readonly HookSoulChain _HookSoulChain = null!;
    [Authored] readonly Summoner _Summoner = null!;

    OxHeadHorseFaceController controller = null!;
    OxHeadPart[] limbs = [];

    /// <summary>The lantern, the hook and the face on the belly, in this order, including defeated ones.</summary>
    public override OxHeadPart[] parts => limbs;

    /// <summary>The twin's animated figure, which his parts share.</summary>
    public Figure Body => animation!;

    /// <summary>
    /// Puts the twin and his parts into play. owner: controls both twins. groups: one for each kind of part, for example for
    /// lanterns. Each part is added to its group, which links it with the same part of the other twin.
    /// </summary>
    public void join(OxHeadHorseFaceController owner, RelationGroup[] groups)
    {
        controller = owner;
        init();
        canBeAimingAt = false;
        limbs = [_Danmaku, _HookSoulChain, _Summoner];
        for (int i = 0; i < parts.Length; i++) parts[i].join(this, groups[i]);
    }

    /// <summary>Called on each beat, the moment at which all enemies act. Parts of the twin that are prepared attack now.</summary>
    public override void onTurn()
    {
        base.onTurn();
        foreach (var part in parts) part.onTurn();
    }

    /// <summary>Orders a part to attack at this level. attackType is the part's index in <see cref="parts"/>.</summary>
    public void SelectAttackType(int attackType, int level)
    {
        ZLog.LogFormat("{0} SelectAttackType attackType:{1}", Object.Name, attackType);
        parts[attackType].OnAttack(level);
    }

    /// <summary>Called when a part of the twin is lost. Tells the controller of both twins.</summary>
    public void OnPartDeath() => controller.OnPartDeath();
}
