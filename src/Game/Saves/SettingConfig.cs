namespace Vorlane;

/// <summary>
/// The player's settings, as they are written to their file. Don't rename or reorder the members: the file's format depends on
/// them.
/// </summary>
public sealed class SettingConfig
{
    /// <summary>The value of <see cref="QualityLevel"/> that selects the picture quality that the player has put together himself.</summary>
    public const int CustomQuality = 3;

    /// <summary>
    /// TouchScaleFactor: distance between the finger and a target within which the target counts as touched, in world units.
    /// MusicVolume and SFXVolume: volumes of music and sound effects, from 0 to 10.
    /// </summary>
    public float TouchScaleFactor = 1.2f, MusicVolume = 8, SFXVolume = 8;

    /// <summary>
    /// IsShowPower: health bars are shown. IsOpenTutorial: hints for beginners are shown. IsOpenAssist: the assist settings,
    /// which make the game easier, are used.
    /// </summary>
    public bool IsShowPower = true, IsOpenTutorial = true, IsOpenAssist;

    /// <summary>
    /// Part of the player's own picture quality. IsOpenPostProcessing: post-processing is on. IsLowAnimFrame: hair and cloth are
    /// updated only in every second frame.
    /// </summary>
    public bool IsOpenPostProcessing, IsLowAnimFrame;
    /// <summary>True if the device vibrates at hits.</summary>
    public bool IsVibrate;

    /// <summary>
    /// QualityLevel is the picture quality: 0 best, 1 fastest, 2 chosen for the device, 3 the player's own. The others are the
    /// assist settings, which only count while IsOpenAssist is true; 0 is no help. OnTurnDurationLevel lengthens the beat (the
    /// interval at which enemies act), EnemyPowerLevel weakens enemies, and HeroPowerExtraLevel strengthens the hero.
    /// </summary>
    public uint QualityLevel = 2, OnTurnDurationLevel, EnemyPowerLevel, HeroPowerExtraLevel;

    /// <summary>
    /// Part of the player's own picture quality, with the values of GradeFitData. MainResolution, BGResolution and FGResolution:
    /// resolutions of the main image, the background and the foreground. LodLevel: which details of the scenery are hidden.
    /// </summary>
    public uint MainResolution, BGResolution, FGResolution, LodLevel;

    /// <summary>
    /// Resets all settings, also which picture quality is selected. Only the values of the player's own picture quality stay.
    /// Doesn't save.
    /// </summary>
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

    /// <summary>Returns the picture quality that the player has put together himself, as a new object.</summary>
    public GradeFitData CreateGradeFitData() => new()
    {
        grade = -1, gameResolution = (int)MainResolution, backgroundResolution = (int)BGResolution, foregroundResolution = (int)FGResolution,
        postEffect = IsOpenPostProcessing ? 0 : 1, lod = (int)LodLevel, skeletonUpdateRate = IsLowAnimFrame ? 1 : 0,
    };

    /// <summary>
    /// Returns how much the assist settings lengthen the beat (the interval at which enemies act), as an index into
    /// DiffLevelConfig.HelpTurnDurationScales. 0 while they are off.
    /// </summary>
    public uint GetOnTurnDurationLevel() => IsOpenAssist ? OnTurnDurationLevel : 0;
}
