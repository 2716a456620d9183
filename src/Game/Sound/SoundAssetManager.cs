namespace Vorlane;

/// Sounds by what happens, as the first levels named them. The numbers stand in data.
public enum SoundEvent
{
    GameBGM, BrigeRise, BrigeTrigger, ShieldGearBroken, ShieldBeHit, GoundDown, Victory, MenuBGM, UI_Click, SwordGround, SwordHit, SwordShoot,
    TimeRound, VirSwordDisappear, SuccessGetSword, HeroHit, HeroDie, HeroFlute, HeroRun, HeroJump, LevelWin, RestFire,
    MoveGearHit, SwordNeutralDestory,
    BGMTransition = 50, BGMRest, BGMFight1, BGMFight2, BGMFight3, BGMBoss, BGMParkour,
    BossDie = 100, GraviAppear, LBossSwordShoot, LHBossChopLow, LHBossChopUp, HBossChopLow, HBossChopUp, HBossChangeStage, HBossLightShoot,
    HBossHitGround, HBossRoar, HBossCharge,
    HeavyEnemyATK = 200,
}

/// Which event of today is heard for each of them.
public sealed class SoundAssetConfig : DataAsset
{
    public SoundConfig[] SoundConfigs = [];
}

public sealed class SoundConfig
{
    public SoundEvent soundEvent;
    public string audioClip = "";
}

/// Finds the sound that an older name means.
public sealed class SoundAssetManager : ApplicationSingleton<SoundAssetManager>
{
    SoundAssetConfig? soundAssetConfig;

    /// The name of an event or a state of the music; null for what is heard no more.
    public string? GetAudioClick(SoundEvent soundEvent)
    {
        soundAssetConfig ??= App.Current.Content.Table("tables/SoundAssetConfig") as SoundAssetConfig;
        return Array.Find(soundAssetConfig?.SoundConfigs ?? [], config => config.soundEvent == soundEvent)?.audioClip;
    }
}
