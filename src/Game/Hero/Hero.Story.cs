using static Vorlane.CommonEvent;

namespace Vorlane;

// Actions for level scripts.
public sealed partial class Hero
{
    /// <summary>The hero falls to her knees. From now on, her death doesn't end the level.</summary>
    public void storyNoDie(DirectorTask task)
    {
        isDeathScripted = true;
        heroAni.storyNoDie();
        evt.fireEvent(ID.onInputEnable, false);
        task.onSubTaskComplete();
        myHealth.ShowHealthBar(false);
    }

    public void storyLay(DirectorTask task)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Vo_Actor_Die);
        heroAni.storyLay();
        task.onSubTaskComplete();
    }

    /// <summary>The kneeling hero takes out her flute and plays it until she gets up.</summary>
    public void storyFlute(DirectorTask task)
    {
        heroAni.storyFlute();
        task.onSubTaskComplete();
    }

    // The soul disk is charged by damage to enemies, so a large hit without a target fills it.
    public void fullDiskSoul(DirectorTask task)
    {
        var hit = new DamageInfo(Team.playerSide, ConfigManager.Instance.CommonConfig.SoulDiskFullNum);
        evt.fireEvent(ID.onEnemyHurt, new EnemyDamageParam(null, hit, null));
        task.onSubTaskComplete();
    }

    public void storyJump(Vector3 destPos)
    {
        const float duration = 2;
        doMoveMentJumpAni(duration, HeroAni.jumpType.big);
        moveAbility!.move(destPos, duration, "");
    }

    /// <summary>The hero teleports away.</summary>
    public void transmitHero()
    {
        Object.Active = false;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.transmitHero, null, Object.Position, default)?.playOnce(2, null, true);
        evt.fireEvent(ID.OnHideEnergyBall);
        evt.fireEvent(ID.onTransFormHero);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ChuanSong);
    }
}
