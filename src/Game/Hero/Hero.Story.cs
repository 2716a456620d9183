using static Vorlane.CommonEvent;

namespace Vorlane;

/// What level scripts let her do for the story.
public sealed partial class Hero
{
    /// Falls on her knees, and no death ends the level from now on.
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

    /// On her knees she takes out her flute, and plays until she is told to rise.
    public void storyFlute(DirectorTask task)
    {
        heroAni.storyFlute();
        task.onSubTaskComplete();
    }

    /// The soul disk counts the harm done to enemies: one great blow against nobody fills it.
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

    /// She vanishes from here.
    public void transmitHero()
    {
        Object.Active = false;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.transmitHero, null, Object.Position, default)?.playOnce(2, null, true);
        evt.fireEvent(ID.OnHideEnergyBall);
        evt.fireEvent(ID.onTransFormHero);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ChuanSong);
    }
}
