using static Vorlane.CommonEvent;

namespace Vorlane;

/// What lies near the stroke is caught after a while, the nearer the sooner.
public sealed partial class SwordStream
{
    const ControlPower _controlPower = ControlPower.middle;

    /// The most swords that a light stream catches, by its level; and light ones that a heavy stream catches.
    static readonly int[] lightCaps = [5, 5, 7, 10, 15], heavyCaps = [0, 3, 4, 5, 6];

    [Authored] readonly Template<CatchMark>? _catchMarkPrefab;

    readonly List<CatchMark> _catchMarkInstansList = [];
    readonly HashSet<ICatchable> _catchingHandlerSet = []; // once begun, a catch reaches as far as it has to
    readonly List<float> progress = []; // of this frame's catches and splits, for the display
    readonly tryCatchSword tryCatch;
    int marksShown;
    bool _canCatchMark;

    public SwordStream() => tryCatch = tryCatchSword;

    int cap
    {
        get
        {
            int level = HeroSkillManager.Instance.GetSkillLatestLevel(skillType);
            int[] caps = isHeavy ? heavyCaps : lightCaps;
            return level < caps.Length ? caps[level] : 0;
        }
    }

    bool holdsHeavy
    {
        get
        {
            foreach (var held in _catchSwordSet)
                if (held.sword.type == SwordType.heavySword) return true;
            return false;
        }
    }

    /// A heavy stream holds one heavy sword beside its light ones.
    bool hasRoomFor(SwordType type) =>
        !isHeavy ? heldNum < cap : type == SwordType.heavySword ? !holdsHeavy : heldNum < cap + (holdsHeavy ? 1 : 0);

    void catchUpdate()
    {
        marksShown = 0;
        bool hasRoom = isHeavy || hasRoomFor(SwordType.lightSword);
        if (hasRoom != _canCatchMark) _evt.fireEvent(ID.onHeroStreamCatchTouch, _canCatchMark = hasRoom);
        if (hasRoom) catchNearSwords();
        else _catchingHandlerSet.Clear();
        if (heldNum == 0) HeroSkillManager.Instance.energyContainer?.tryCatchSwordFromEnergy(tryCatch);
        else _catchingHandlerSet.RemoveWhere(static item => item is EnergyItem);
        showMarks(marksShown);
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

    bool isHeld(Sword sword)
    {
        foreach (var held in _catchSwordSet)
            if (held.sword == sword) return true;
        return false;
    }

    bool canCatch(SwordType type) =>
        type is SwordType.lightSword or SwordType.virtualSword or SwordType.swordEnergy || isHeavy && type == SwordType.heavySword;

    bool tryCatchSword(ICatchable item)
    {
        var at = item.getCatchPointPos();
        float reach = _catchingHandlerSet.Contains(item) ? float.MaxValue : _config.catchDist;
        if (!canCatch(item.getSwordType()) || item.getControlPower() > _controlPower
            || !chain.findNearest(at, reach, out var nearest, out float distance, out float distToHead)) return false;
        if (item.hasTerrainBlockInBetween(nearest - at))
        {
            _catchingHandlerSet.Remove(item);
            return false;
        }
        _catchingHandlerSet.Add(item);
        float nearness = 1 + Math.Max(0, 1 - distance / _config.catchDist);
        if (!item.tryToCatch(_controlPower, secondsToCatch(item), out float degree, Sword.Holder.Hero, nearness))
        {
            if (degree > 0) showMark(at, degree);
            progress.Add(degree);
            return false;
        }
        if (item.getCatchSword(_config.streamType) is not { } sword) return false;
        hold(sword, distToHead);
        return true;
    }

    /// Light swords come to a heavy stream less willingly.
    float secondsToCatch(ICatchable item)
    {
        float seconds = item.getTeam() == Team.enemySide ? _config.catchEnemySwordSecond : _config.catchFreeSwordSecond;
        return isHeavy && item.getSwordType() is not (SwordType.heavySword or SwordType.swordEnergy) ? seconds + .12f : seconds;
    }

    void hold(Sword sword, float distToHead)
    {
        sinceCatch = 0;
        var settings = settingsFor(sword);
        sword.setDamage(settings.damage, settings.shootSaturation);
        if (sword.type == SwordType.heavySword) armHeavy(sword);
        addCatchSword(new(sword, distToHead, settings));
    }

    void armHeavy(Sword sword)
    {
        display?.setUIType(SwordStreamUI.StreamUIType.heavyLifeUI, _config.streamType);
        if (_config.heavyData is not { } heavy) return;
        sword.setMaxLife(heavy.hitTime, Sword.Holder.Hero);
        sword.setHeavyReboundParam(heavy.shootReboundDegree, heavy.shootReboundForce, heavy.dragReboundFrce);
    }

    /// The hero has left the sword she rode on: it comes to her hand, also while no finger is down.
    bool catchHeavyDirect(CommonEvent eventObj)
    {
        if (!isHeavy || game.swordManager.generateSword(SwordType.heavySword, (Vector2)eventObj.eventData!, 0, Team.playerSide) is not { } sword) return true;
        sword.setAppearanceLevel(HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream));
        sword.catchDirectly(_controlPower, Sword.Holder.Hero);
        hold(sword, 0);
        return true;
    }

    // ---- marks from the finger to what is being caught

    void showMark(Vector2 at, float degree)
    {
        if (_catchMarkPrefab is null) return;
        if (marksShown == _catchMarkInstansList.Count) _catchMarkInstansList.Add(_catchMarkPrefab.Spawn(Object));
        var mark = _catchMarkInstansList[marksShown++];
        mark.Object.Active = true;
        mark.setCatchConnect(at, chain.head, degree);
    }

    void showMarks(int num)
    {
        for (int i = num; i < _catchMarkInstansList.Count; i++)
            if (_catchMarkInstansList[i].Object.Active) _catchMarkInstansList[i].Object.Active = false;
    }
}
