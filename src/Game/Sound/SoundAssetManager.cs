namespace Vorlane;

/// <summary>Sounds as the first levels name them. Content stores these numbers.</summary>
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

/// <summary>The table that maps each <see cref="SoundEvent"/> to a sound of today.</summary>
public sealed class SoundAssetConfig : DataAsset
{
    public SoundConfig[] SoundConfigs = [];
}

public sealed class SoundConfig
{
    public SoundEvent soundEvent;

    /// <summary>The name of a sound event or of a state of the music.</summary>
    public string audioClip = "";
}

/// <summary>Finds the sound for a <see cref="SoundEvent"/>.</summary>
public sealed class SoundAssetManager : ApplicationSingleton<SoundAssetManager>
{
    SoundAssetConfig? soundAssetConfig;

    /// <summary>Returns the name of a sound event or of a state of the music, or null if the sound no longer exists.</summary>
    public string? GetAudioClick(SoundEvent soundEvent)
    {
        soundAssetConfig ??= App.Current.Content.Table("tables/SoundAssetConfig") as SoundAssetConfig;
        return Array.Find(soundAssetConfig?.SoundConfigs ?? [], config => config.soundEvent == soundEvent)?.audioClip;
    }
}
