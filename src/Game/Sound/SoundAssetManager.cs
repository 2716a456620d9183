namespace Vorlane;

/// <summary>
/// Old names of sounds, which the content of the first levels still uses. SoundAssetConfig maps each to the name that the sound
/// has today. Content stores the numbers of the members, so don't change these.
/// </summary>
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

/// <summary>The table that maps each old SoundEvent to the name of a sound that exists now.</summary>
public sealed class SoundAssetConfig : DataAsset
{
    /// <summary>The entries of the table, in any order.</summary>
    public SoundConfig[] SoundConfigs = [];
}

/// <summary>An entry that maps an old SoundEvent to the name of a sound that exists now.</summary>
public sealed class SoundConfig
{
    /// <summary>The sound as old content names it.</summary>
    public SoundEvent soundEvent;

    /// <summary>The name of an event in the sound banks, or of a piece of music.</summary>
    public string audioClip = "";
}

/// <summary>Translates the old SoundEvent numbers in content into names of sounds that exist now.</summary>
public sealed class SoundAssetManager : ApplicationSingleton<SoundAssetManager>
{
    SoundAssetConfig? soundAssetConfig;

    /// <summary>
    /// Returns the present name of this sound: that of an event in the sound banks, or of a piece of music. Null if the table has
    /// no entry for it.
    /// </summary>
    public string? GetAudioClick(SoundEvent soundEvent)
    {
        soundAssetConfig ??= App.Current.Content.FindTable("tables/SoundAssetConfig") as SoundAssetConfig;
        return Array.Find(soundAssetConfig?.SoundConfigs ?? [], config => config.soundEvent == soundEvent)?.audioClip;
    }
}
