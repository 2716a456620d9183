namespace Vorlane;

// The part of Stroke that catches swords near the line after a while, nearer ones sooner.
public sealed partial class Stroke
{
    const ControlPower CatchPower = ControlPower.middle;

    /// <summary>Greatest number of light swords in a light stream and in a heavy stream, by skill level.</summary>
    static readonly int[] lightStreamCaps = [5, 5, 7, 10, 15], heavyStreamCaps = [0, 3, 4, 5, 6];

    readonly HashSet<ICatchable> catchingHandlerSet = []; // items whose catch has begun, which now reaches any distance
    readonly List<(Vector2 At, float Degree)> catchProgressList = [];

    /// <summary>
    /// The swords and energy balls that the stroke is catching in this frame: position of each, and progress of its catch from 0
    /// to 1.
    /// </summary>
    public ReadOnlyListView<(Vector2 At, float Degree)> catchProgress => new(catchProgressList);

    /// <summary>True if the stroke has room for another light sword. Always true in a heavy stream.</summary>
    public bool canCatchMore => stream.isHeavy || hasRoomFor(SwordType.lightSword);

    int maxLightSwords
    {
        get
        {
            int level = HeroSkillManager.Instance.GetSkillLatestLevel(stream.skillType);
            int[] caps = stream.isHeavy ? heavyStreamCaps : lightStreamCaps;
            return level < caps.Length ? caps[level] : 0;
        }
    }

    /// <summary>The heavy sword that the stroke holds, or null.</summary>
    public Sword? heavySword
    {
        get
        {
            foreach (var held in catchSwordSet)
                if (held.sword.type == SwordType.heavySword) return held.sword;
            return null;
        }
    }

    // A heavy stream holds one heavy sword in addition to its light ones.
    bool hasRoomFor(SwordType type) =>
        !stream.isHeavy ? heldCount < maxLightSwords
        : type == SwordType.heavySword ? heavySword is null : heldCount < maxLightSwords + (heavySword is null ? 0 : 1);

    void catchUpdate()
    {
        catchProgressList.Clear();
        if (isLifted && age >= MinCatchTime) return;
        if (canCatchMore) catchNearSwords();
        else catchingHandlerSet.Clear();
        if (heldCount == 0) HeroSkillManager.Instance.energyContainer?.tryCatchSwordFromEnergy(tryCatch);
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
        foreach (var held in catchSwordSet)
            if (held.sword == item) return true;
        return false;
    }

    /// <summary>Returns true if this stroke holds the item or has begun to catch it, so that no other stroke can.</summary>
    public bool claims(ICatchable item) => catchingHandlerSet.Contains(item) || isHeld(item);

    // A sword that the hero has just shot flies on, even through her next stroke.
    bool canCatch(ICatchable item) => item is not Sword { isFlyingToTarget: true, curTeam: Team.playerSide }
        && (item.getSwordType() != SwordType.heavySword || stream.isHeavy)
        && item.getControlPower() <= CatchPower && !stream.isClaimedByOther(item, this);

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
            if (isNew || degree > 0) catchProgressList.Add((position, degree)); // without progress, the item can't be caught yet
            return false;
        }
        if (item.getCatchSword(config.streamType) is not { } sword) return false;
        addSword(sword, distToHead);
        return true;
    }

    // A heavy stream takes longer to catch light swords.
    float secondsToCatch(ICatchable item)
    {
        float seconds = item.getTeam() == Team.enemySide ? config.catchEnemySwordSecond : config.catchFreeSwordSecond;
        return stream.isHeavy && item.getSwordType() is not (SwordType.heavySword or SwordType.swordEnergy) ? seconds + .12f : seconds;
    }

    /// <summary>
    /// Adds a sword that the hero has just caught to those that the stroke holds, and gives it the damage and lives of the skill
    /// level. distToHead: the sword's distance from the finger along the line, in world units.
    /// </summary>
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

    /// <summary>
    /// Forgets a sword that has left the stroke, for example because it was shot or knocked away. Does nothing if the stroke
    /// doesn't hold it.
    /// </summary>
    public void removeSword(Sword sword)
    {
        int index = catchSwordSet.Count - 1;
        while (index >= 0 && catchSwordSet[index].sword != sword) index--;
        if (index < 0) return;
        catchingHandlerSet.Remove(sword);
        if (catchSwordSet[index] == splittingSword) splittingSword = null;
        catchSwordSet.RemoveAt(index);
    }

    /// <summary>Forgets a sword that is returned to the pool, even if its catch has only begun. Ignores other actors.</summary>
    public void forgetActor(BaseActor actor)
    {
        if (actor is not Sword sword) return;
        removeSword(sword);
        catchingHandlerSet.Remove(sword);
    }
}
