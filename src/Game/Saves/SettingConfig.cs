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

    /// <summary>True if the device vibrates when the hero is hit, and when the finger is exactly on a target.</summary>
    public bool IsVibrate;

    /// <summary>
    /// QualityLevel: 0 best picture, 1 fastest, 2 chosen for the device, 3 custom. The others make the game easier, from 0 (no
    /// help) to 2: enemies act less often, enemies are weaker, the hero is stronger.
    /// </summary>
    public uint QualityLevel = 2, OnTurnDurationLevel, EnemyPowerLevel, HeroPowerExtraLevel;

    /// <summary>
    /// Part of the player's own picture quality. MainResolution, BGResolution, FGResolution: resolutions of the main image, the
    /// background and the foreground; 0 is full, 1 and 2 are lower. LodLevel: 0 shows all details of the scenery, other numbers
    /// hide some.
    /// </summary>
    public uint MainResolution, BGResolution, FGResolution, LodLevel;

    /// <summary>Resets all settings to their defaults, without saving. The values of the custom picture quality are kept.</summary>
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
    /// Returns the assist setting for a longer beat (the interval at which enemies act), as an index into
    /// DiffLevelConfig.HelpTurnDurationScales. 0 means the normal length, also while the assist settings are off.
    /// </summary>
    public uint GetOnTurnDurationLevel() => IsOpenAssist ? OnTurnDurationLevel : 0;
}
