using static Vorlane.CommonEvent;

namespace Vorlane;

// This part of RangedFlyer: dodging. The flyer blinks to another place when swords are sent at it.
public sealed partial class RangedFlyer
{
    const float GhostInterval = .03f, GhostTime = .35f;

    [Authored] readonly float blickTime = .2f, blickRecoverTime = 5;

    // Whether the flyer can blink at all.
    [Authored] readonly bool canBlick = true;
    [Authored] readonly FlyerBlinkVFXRoot blickVFXRoot = null!;

    // False until the flyer has recovered from the last blink.
    bool isBlinkReady;

    /// <summary>True while the flyer dodges: moves to another place in an instant. (Misspelt: "blinking".)</summary>
    public bool inBlicking { get; private set; }

    void readyToBlink()
    {
        (isBlinkReady, inBlicking) = (canBlick, false);
        blickVFXRoot.init();
        if (canBlick) blickVFXRoot.blickIdleVFX.playLoop(0, null, false);
        eventHelper.addListener(ID.onHeroStreamEnd, onStreamSword);
    }

    // Called at the end of a stroke. Virtual flyers only dodge virtual swords, dark ones dodge all.
    bool onStreamSword(CommonEvent eventObj)
    {
        if (isBlinkReady
            && eventObj.eventData is HeroAni.ControlEndParam { eType: HeroAni.ControlEndType.shootForward or HeroAni.ControlEndType.shootBack }
            && game.heroSkillManager?.curSkill is SwordStream stream && stream.ActorAimedSword.TryGetValue(this, out var swords)
            && swords.Exists(sword => _IsDemonization || sword.type == SwordType.virtualSword)) doBlick();
        return false;
    }

    // Moves to the farthest of the flyer's places.
    void doBlick()
    {
        int farthest = -1;
        float max = 0;
        for (int i = 0; i < movePosArray.Count; i++)
        {
            float distance = Vector2.Distance(movePosArray[i], Object.Position2D);
            if (distance > max) (farthest, max) = (i, distance);
        }
        if (farthest < 0) return;
        curMoveIndex = farthest;
        StartRoutine(doBlickIE(movePosArray[farthest]));
    }

    IEnumerator<Wait> doBlickIE(Vector2 position)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Boss_Shan);
        (isBlinkReady, inBlicking) = (false, true);
        blickVFXRoot.blickVFX.playOnce(0, null, false);
        blickVFXRoot.blickIdleVFX.stop();
        var ghosts = animation!.Get<MotionGhost>();
        ghosts?.StartMotionGhost(GhostInterval, GhostTime);
        stopMove();
        moveAbility!.move(new(position, 0), blickTime, "");
        yield return Wait.Seconds(blickTime);
        inBlicking = false;
        ghosts?.StopGhost();
        yield return Wait.Seconds(blickRecoverTime * UserDataManager.Instance.GetEnemySkillSpeedScale());
        isBlinkReady = true;
        blickVFXRoot.blickGetVFX.playOnce(1.5f, null, false);
        blickVFXRoot.blickIdleVFX.playLoop(0, null, false);
    }
}
