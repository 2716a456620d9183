namespace Vorlane;

/// What lies near the stroke is caught after a while, the nearer the sooner.
public sealed partial class Stroke
{
    const ControlPower CatchPower = ControlPower.middle;

    /// The most swords that a light stream catches, by its level; and light ones that a heavy stream catches.
    static readonly int[] lightStreamCaps = [5, 5, 7, 10, 15], heavyStreamCaps = [0, 3, 4, 5, 6];

    readonly HashSet<ICatchable> catchingHandlerSet = []; // once begun, a catch reaches as far as it has to
    readonly List<(Vector2 At, float Degree)> catchProgressList = [];

    /// Where something is being caught, and how much of that is done.
    public ReadOnlyListView<(Vector2 At, float Degree)> catchProgress => new(catchProgressList);

    /// It can take hold of more swords.
    public bool hasRoom => stream.isHeavy || hasRoomFor(SwordType.lightSword);

    int maxLightSwords
    {
        get
        {
            int level = HeroSkillManager.Instance.GetSkillLatestLevel(stream.skillType);
            int[] caps = stream.isHeavy ? heavyStreamCaps : lightStreamCaps;
            return level < caps.Length ? caps[level] : 0;
        }
    }

    /// The heavy sword in hand.
    public Sword? heavySword
    {
        get
        {
            foreach (var one in catchSwordSet)
                if (one.sword.type == SwordType.heavySword) return one.sword;
            return null;
        }
    }

    /// A heavy stream holds one heavy sword beside its light ones.
    bool hasRoomFor(SwordType type) =>
        !stream.isHeavy ? heldNum < maxLightSwords : type == SwordType.heavySword ? heavySword is null : heldNum < maxLightSwords + (heavySword is null ? 0 : 1);

    void catchUpdate()
    {
        catchProgressList.Clear();
        if (isLifted && age >= MinCatchTime) return;
        if (hasRoom) catchNearSwords();
        else catchingHandlerSet.Clear();
        if (heldNum == 0) HeroSkillManager.Instance.energyContainer?.tryCatchSwordFromEnergy(tryCatch);
        else catchingHandlerSet.RemoveWhere(static item => item is EnergyItem);
    }

    void catchNearSwords()
    {
        var swords = game.swordManager.getSwordsSet();
        for (int i = 0; i < swords.Count; i++)
        {
            if (swords[i] is not Sword sword || isHeld(sword) || !hasRoomFor(sword.type)) continue;
            tryCatchSword(sword);
        }
    }

    bool isHeld(ICatchable item)
    {
        foreach (var one in catchSwordSet)
            if (one.sword == item) return true;
        return false;
    }

    /// It is this stroke's, and no other takes it.
    public bool claims(ICatchable item) => catchingHandlerSet.Contains(item) || isHeld(item);

    /// What the hero has just sent flies on, even through her next stroke.
    bool canCatch(ICatchable item) => item is not Sword { isAimed: true, curTeam: Team.playerSide }
        && (item.getSwordType() != SwordType.heavySword || stream.isHeavy) && item.getControlPower() <= CatchPower && !stream.isClaimedByOther(item, this);

    tryCatchSword tryCatch => field ??= tryCatchSword;

    bool tryCatchSword(ICatchable item)
    {
        var position = item.getCatchPointPos();
        bool isNew = !catchingHandlerSet.Contains(item);
        float reach = isNew ? config.catchDist : float.MaxValue;
        if (isNew && isLifted || !canCatch(item)
            || !line.findNearest(position, reach, out var nearest, out float distance, out float distToHead)) return false;
        if (item.hasTerrainBlockInBetween(nearest - position))
        {
            catchingHandlerSet.Remove(item);
            return false;
        }
        catchingHandlerSet.Add(item);
        float nearness = 1 + Math.Max(0, 1 - distance / config.catchDist);
        if (!item.tryToCatch(CatchPower, secondsToCatch(item), out float degree, Sword.Holder.Hero, nearness))
        {
            if (isNew || degree > 0) catchProgressList.Add((position, degree)); // some can't be caught yet
            return false;
        }
        if (item.getCatchSword(config.streamType) is not { } sword) return false;
        addSword(sword, distToHead);
        return true;
    }

    /// Light swords come to a heavy stream less willingly.
    float secondsToCatch(ICatchable item)
    {
        float seconds = item.getTeam() == Team.enemySide ? config.catchEnemySwordSecond : config.catchFreeSwordSecond;
        return stream.isHeavy && item.getSwordType() is not (SwordType.heavySword or SwordType.swordEnergy) ? seconds + .12f : seconds;
    }

    /// Takes a sword in hand. distToHead: from the finger.
    public void addSword(Sword sword, float distToHead)
    {
        var settings = stream.settingsFor(sword);
        sword.setDamage(settings.damage, settings.shootSaturation);
        if (sword.type == SwordType.heavySword && config.heavyData is { } feel)
        {
            sword.setMaxLife(feel.hitTime, Sword.Holder.Hero);
            sword.setHeavyReboundParam(feel.shootReboundDegree, feel.shootReboundForce, feel.dragReboundFrce);
        }
        catchSwordSet.Add(new(sword, distToHead, settings));
    }

    /// Somebody else has it now.
    public void removeSword(Sword sword)
    {
        int index = catchSwordSet.Count - 1;
        while (index >= 0 && catchSwordSet[index].sword != sword) index--;
        if (index < 0) return;
        catchingHandlerSet.Remove(sword);
        if (catchSwordSet[index] == splittingSword) splittingSword = null;
        catchSwordSet.RemoveAt(index);
    }

    /// It is no more, and will be used again.
    public void forgetActor(BaseActor actor)
    {
        if (actor is not Sword sword) return;
        removeSword(sword);
        catchingHandlerSet.Remove(sword);
    }
}
