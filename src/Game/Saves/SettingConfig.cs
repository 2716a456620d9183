namespace Vorlane;

/// <summary>The player's settings. Names and order of the members are the format of the file.</summary>
public sealed class SettingConfig
{
    /// <summary>The value of <see cref="QualityLevel"/> for a picture quality that the player has put together himself.</summary>
    public const int CustomQuality = 3;

    /// <summary>
    /// TouchScaleFactor: how near to the finger a target must be to count as touched, in world units. The volumes of music and
    /// sound effects are from 0 to 10.
    /// </summary>
    public float TouchScaleFactor = 1.2f, MusicVolume = 8, SFXVolume = 8;

    /// <summary>IsShowPower: show health bars. IsOpenTutorial: show hints for beginners. IsOpenAssist: use the assist settings.</summary>
    public bool IsShowPower = true, IsOpenTutorial = true, IsOpenAssist;

    /// <summary>
    /// Part of the player's own picture quality. IsOpenPostProcessing: post-processing is on. IsLowAnimFrame: hair and cloth are
    /// updated only in every second frame.
    /// </summary>
    public bool IsOpenPostProcessing, IsLowAnimFrame;
    /// <summary>True if the device vibrates at hits.</summary>
    public bool IsVibrate;

    /// <summary>
    /// QualityLevel: 0 best, 1 fastest, 2 chosen for the device, 3 the player's own. While IsOpenAssist is true, the others make
    /// the game easier, 0 being no help: OnTurnDurationLevel slows down the beat, EnemyPowerLevel weakens enemies, and
    /// HeroPowerExtraLevel strengthens the hero.
    /// </summary>
    public uint QualityLevel = 2, OnTurnDurationLevel, EnemyPowerLevel, HeroPowerExtraLevel;

    /// <summary>
    /// Part of the player's own picture quality: resolutions of the main image, the background and the foreground, and the level
    /// of detail. The values are those of GradeFitData.
    /// </summary>
    public uint MainResolution, BGResolution, FGResolution, LodLevel;

    /// <summary>Resets all settings, also which picture quality is selected. Only the values of the player's own picture quality are kept.</summary>
    public void Reset()
    {
        var fresh = new SettingConfig();
        (TouchScaleFactor, MusicVolume, SFXVolume) = (fresh.TouchScaleFactor, fresh.MusicVolume, fresh.SFXVolume);
        (IsShowPower, IsOpenTutorial, IsOpenAssist, IsVibrate) = (fresh.IsShowPower, fresh.IsOpenTutorial, fresh.IsOpenAssist, fresh.IsVibrate);
        (QualityLevel, OnTurnDurationLevel, EnemyPowerLevel, HeroPowerExtraLevel) = (fresh.QualityLevel, 0, 0, 0);
    }

    /// <summary>Returns true if the player has ever put together his own picture quality.</summary>
    public bool HasCustomQuality() => QualityLevel == CustomQuality || CreateGradeFitData() != new SettingConfig().CreateGradeFitData();

    /// <summary>Stores this picture quality as the player's own. Doesn't select it.</summary>
    public void SetCustomQuality(GradeFitData quality)
    {
        (MainResolution, BGResolution) = ((uint)quality.gameResolution, (uint)quality.backgroundResolution);
        (FGResolution, LodLevel) = ((uint)quality.foregroundResolution, (uint)quality.lod);
        (IsOpenPostProcessing, IsLowAnimFrame) = (quality.postEffect == 0, quality.skeletonUpdateRate != 0);
    }

    /// <summary>Returns the player's own picture quality.</summary>
    public GradeFitData CreateGradeFitData() => new()
    {
        grade = -1, gameResolution = (int)MainResolution, backgroundResolution = (int)BGResolution, foregroundResolution = (int)FGResolution,
        postEffect = IsOpenPostProcessing ? 0 : 1, lod = (int)LodLevel, skeletonUpdateRate = IsLowAnimFrame ? 1 : 0,
    };

    /// <summary>
    /// Returns how much the assist settings slow down the beat, as an index into DiffLevelConfig.HelpTurnDurationScales. 0 while
    /// they are off.
    /// </summary>
    public uint GetOnTurnDurationLevel() => IsOpenAssist ? OnTurnDurationLevel : 0;
}
