using static Vorlane.CommonEvent;

namespace Vorlane;

// The player's character, a swordswoman. This part of the class has her actions for level scripts.
public sealed partial class Hero
{
    /// <summary>
    /// A step of a level's script: the hero falls to her knees but stays alive, and the player can't draw any more. For the rest
    /// of the scene, the level doesn't end if she dies.
    /// </summary>
    public void storyNoDie(DirectorTask task)
    {
        isDeathScripted = true;
        heroAni.storyNoDie();
        eventHelper.fireEvent(ID.onInputEnable, false);
        task.onSubTaskComplete();
        myHealth.ShowHealthBar(false);
    }

    /// <summary>A step of a level's script: the hero falls to the ground and stays there.</summary>
    public void storyLay(DirectorTask task)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Vo_Actor_Die);
        heroAni.storyLay();
        task.onSubTaskComplete();
    }

    /// <summary>A step of a level's script: the kneeling hero takes out her flute and plays it until she gets up.</summary>
    public void storyFlute(DirectorTask task)
    {
        heroAni.storyFlute();
        task.onSubTaskComplete();
    }

    /// <summary>
    /// A step of a level's script: fills the soul disk, a charge that the player's strongest skills need. Doesn't fill a disk
    /// that the player hasn't activated.
    /// </summary>
    public void fullDiskSoul(DirectorTask task)
    {
        // The soul disk is charged by damage to enemies, so a large hit without a target fills it.
        var hit = new DamageInfo(Team.playerSide, ConfigManager.Instance.CommonConfig.SoulDiskFullNum);
        eventHelper.fireEvent(ID.onEnemyHurt, new EnemyDamageParam(null, hit, null));
        task.onSubTaskComplete();
    }

    /// <summary>Lets the hero jump to a world position, which takes two seconds. For level scripts.</summary>
    public void storyJump(Vector3 destPos)
    {
        const float duration = 2;
        doMoveMentJumpAni(duration, HeroAni.jumpType.big);
        moveAbility!.move(destPos, duration, "");
    }

    /// <summary>Hides the hero with the effect of a teleport. She stays hidden until her object is activated again.</summary>
    public void transmitHero()
    {
        Object.Active = false;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.transmitHero, null, Object.Position, default)?.playOnce(2, null, true);
        eventHelper.fireEvent(ID.OnHideEnergyBall);
        eventHelper.fireEvent(ID.onTransFormHero);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ChuanSong);
    }
}
