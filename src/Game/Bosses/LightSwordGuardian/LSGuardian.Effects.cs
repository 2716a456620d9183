using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

// The bronze giant, a boss. This part of the class contains its effects, the ripples of its robe, how it dodges ghost swords, and its script steps.
public sealed partial class LSGuardian
{
    const float RippleTime = .3f, RippleSpeed = 12, ReadyTime = 1.5f, TrailTime = 1.5f;

    [Authored] readonly VFXActor rPrepareStartVFX = null!, rPrepareVFX = null!, rPrepareSucVFX = null!, lPrepareVFX = null!, lPrepareSucVFX = null!;
    [Authored] readonly VFXActor blickIdleVFX = null!, blickGetVFX = null!, moveVFX = null!;
    [Authored] readonly SceneObject stageOneIdleVFX = null!, changeStageVFX = null!, appeaVFX = null!;
    [Authored] readonly Material stageTwoSkinMs = null!;

    // Areas beside the last arm, for the right and for the left one. Swords that pass through them make the robe ripple, but fly on.
    [Authored] readonly CollideAbility noiseCollideRight = null!, noiseCollideLeft = null!;

    // Seconds until the giant can dodge again.
    [Authored] readonly float blinkCD = 3;
    [Authored] readonly float blinkDuration = .2f;

    CollideAbility? rippling;
    Routine? noiseIE;
    bool blinkMoveOK;

    void initVFX()
    {
        blinkMoveOK = true;
        (animation!.Material, animation.Look) = (null, "");
        (stageOneIdleVFX.Active, changeStageVFX.Active) = (true, false);
    }

    void stopPrepareVfx()
    {
        rPrepareStartVFX.stop();
        rPrepareVFX.stop();
        lPrepareVFX.stop();
    }

    void doStageTwoVFX(bool isR)
    {
        showBlinkReady();
        stageOneIdleVFX.Active = false;
        changeStageVFX.Active = true;
        (animation!.Material, animation.Look) = (stageTwoSkinMs, isR ? "noLeft" : "noRight");
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_C1_boss02_second);
    }

    // ---- ripples

    void showRipplesOn(CollideAbility side)
    {
        rippling = side;
        side.Object.Active = true;
        side.init(this);
        side.onGameCollisionEnter += rippleFrom;
    }

    void endRipples()
    {
        noiseIE?.Stop();
        animation!.Gust = default;
        if (rippling is null) return;
        rippling.onGameCollisionEnter -= rippleFrom;
        rippling.unInit();
        rippling.Object.Active = false;
        rippling = null;
    }

    /// <summary>Makes the giant's robe ripple if other belongs to a light or heavy sword. Ghost swords have no effect.</summary>
    public void rippleFrom(CollideAbility other)
    {
        if (other.owner is not Sword { type: SwordType.lightSword or SwordType.heavySword } sword) return;
        noiseIE?.Stop();
        noiseIE = StartRoutine(CoNoise(sword.SwordHead.Object.Rotation));
    }

    IEnumerator<Wait> CoNoise(float rotation)
    {
        animation!.Gust = RippleSpeed * Angles.Direction(rotation * Angles.Degree);
        yield return Wait.Seconds(RippleTime);
        animation.Gust = default;
    }

    // ---- dodging

    void showBlinkReady()
    {
        blickIdleVFX.playLoop(0, null, false);
        blickGetVFX.playOnce(ReadyTime, null, false);
    }

    // Dodges when the hero has sent swords that can hurt the giant. Called when a stroke ends.
    bool onStreamSword(CommonEvent msg)
    {
        bool isShot = ((HeroAni.ControlEndParam)msg.eventData!).eType is HeroAni.ControlEndType.shootForward or HeroAni.ControlEndType.shootBack;
        if (isShot && stage != Stage.one && blinkMoveOK && (isThreatened(leftArm) || isThreatened(rightArm))) StartRoutine(CoBlink());
        return false;
    }

    // True if virtual swords are aimed at this arm: only these hurt the last arm.
    static bool isThreatened(LSGuardianArm arm)
    {
        if (HeroSkillManager.Instance.curSkill is not SwordStream stream || !stream.ActorAimedSword.TryGetValue(arm, out var swords)) return false;
        foreach (var sword in swords)
            if (sword.type == SwordType.virtualSword) return true;
        return false;
    }

    IEnumerator<Wait> CoBlink()
    {
        blinkMoveOK = false;
        blickIdleVFX.stop();
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Boss_Shan);
        moveVFX.playOnce(blinkDuration + TrailTime, null, false);
        doPureMove(getNextMovePos(), blinkDuration);
        yield return Wait.Seconds(blinkCD * UserDataManager.Instance.GetEnemySkillSpeedScale());
        blinkMoveOK = true;
        showBlinkReady();
    }

    // ---- the end

    void doDie()
    {
        gravitatekill.unInit();
        stopPrepareVfx();
        endRipples();
        StopRoutines();
        canBeAimingAt = false;
        blickIdleVFX.stop();
        eventHelper.fireEvent(CommonEvent.ID.onLSGBoosDie);
        doPureMove(dieSpeakPos?.Position2D ?? Object.Position2D, 3); // the script lets it speak there
        eventHelper.fireEvent(CommonEvent.ID.onNextTask);
    }

    // ---- script steps

    /// <summary>Script step: the giant appears. Completes at once.</summary>
    public void appear(DirectorTask task)
    {
        animation!.Play("appear", loops: false);
        animation.Queue("idle");
        appeaVFX.Active = true;
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_Born_Fly);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: plays the motion before the defeated giant flies away. Completes at once.</summary>
    public void flyOutPre(DirectorTask task)
    {
        animation!.Play("flyout", loops: false);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: the defeated giant flies up, out of sight, and is counted as killed. Completes at once.</summary>
    public void flyOut(DirectorTask task)
    {
        const float outOfSight = 27;
        doPureMove((dieSpeakPos?.Position2D ?? Object.Position2D) + new Vector2(0, outOfSight), 1);
        CollectionDataJudge.Instance.killEnemy(this);
        task.onSubTaskComplete();
    }
}
