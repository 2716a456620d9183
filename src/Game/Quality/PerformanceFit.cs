namespace Vorlane;

/// <summary>One picture quality: the settings for devices of one grade. For each setting, 0 is the best quality.</summary>
public sealed record GradeFitData
{
    /// <summary>For each setting, 0 is the best picture, and higher numbers run faster. grade: the device grade that gets these settings.</summary>
    public int grade, gameResolution, backgroundResolution, foregroundResolution, postEffect, lod, skeletonUpdateRate;
}

/// <summary>The table of picture qualities, with one row for each device grade from 1, the weakest, to 9.</summary>
public sealed class GradeFitConfig : DataAsset
{
    /// <summary>The settings for each device grade, in any order.</summary>
    public GradeFitData[] gradFit = [];
}

/// <summary>Applies the picture quality that the player has chosen, or the one that fits the device.</summary>
public sealed class PerformanceFit : ApplicationSingleton<PerformanceFit>
{
    const int WeakestGrade = 1, BestGrade = 9;

    readonly EventHelper eventHelper = new();
    readonly Dictionary<int, GradeFitData> dicGradeFitData = [];
    int curQualityLevel = -1, currentGrade = -1;

    /// <summary>The settings of the current picture quality.</summary>
    public GradeFitData curFitData { get; private set; } = new();

    /// <summary>
    /// The device's grade from 1, the weakest, to 9. It is determined when the quality "chosen for the device" is first applied,
    /// and 0 until then.
    /// </summary>
    public int deviceGrade { get; private set; }

    /// <summary>
    /// The maximum height, in pixels, at which the foreground (the images in front of the figures) is drawn. int.MaxValue means
    /// no limit.
    /// </summary>
    public static int MaxForegroundHeight => !Valid ? int.MaxValue : Instance.curFitData.foregroundResolution switch
    {
        0 => int.MaxValue,
        1 => 720,
        2 => 480,
        _ => NumberConst.ResolutionConst.DESIGNED_SCREEN_HEIGHT,
    };

    /// <summary>The maximum height of the image to which the background is drawn, in pixels. int.MaxValue means no limit.</summary>
    public static int MaxBackgroundHeight =>
        !Valid ? int.MaxValue : Instance.curFitData.backgroundResolution switch { <= 0 => int.MaxValue, 1 => 720, _ => 480 };

    /// <summary>Loads the table of picture qualities.</summary>
    protected override void Wake()
    {
        base.Wake();
        foreach (var row in App.Current.Content.Tables<GradeFitConfig>().SelectMany(static config => config.gradFit))
            dicGradeFitData[row.grade] = row;
        App.Current.Journal.Info("CurrentQualityLevel:" + UserDataManager.Instance.SettingConfig.QualityLevel);
    }

    /// <summary>
    /// Called when a level scene is loaded. Applies the player's picture quality again, so that the components of the new scene
    /// adapt to it.
    /// </summary>
    public void OnEnterGameScene()
    {
        curQualityLevel = currentGrade = -1;
        SetQualityLevel((int)UserDataManager.Instance.SettingConfig.QualityLevel);
    }

    /// <summary>
    /// Applies one of the qualities that the player can choose: 0 best, 1 fastest, 2 chosen for the device, 3 the player's own.
    /// Does nothing if this one was chosen last.
    /// </summary>
    public void SetQualityLevel(int level)
    {
        if (level == curQualityLevel) return;
        curQualityLevel = level;
        switch (level)
        {
            case 0: SetQualityGrade(BestGrade); break;
            case 1: SetQualityGrade(WeakestGrade); break;
            case 2: SetQualityGrade(deviceGrade = Math.Min(DeviceProfileManager.Instance.GetDeviceGrade(), BestGrade)); break;
            case SettingConfig.CustomQuality: SetQualityLevel(UserDataManager.Instance.SettingConfig.CreateGradeFitData()); break;
        }
    }

    /// <summary>
    /// Applies the picture quality for a device grade from 1, the weakest, to 9. A grade that the table lacks gets the best
    /// quality.
    /// </summary>
    public void SetQualityGrade(int grade)
    {
        App.Current.Journal.Info($"SetQualityGrade _CurrentGrade:{currentGrade}  grade:{grade}");
        if (grade == currentGrade) return;
        currentGrade = grade;
        var row = dicGradeFitData.GetValueOrDefault(grade) ?? new() { grade = -1 };
        App.Current.Journal.Info("SetQualityGrade:" + row);
        apply(row);
    }

    /// <summary>Applies these settings, which belong to no device grade, such as the player's own picture quality.</summary>
    public void SetQualityLevel(GradeFitData row)
    {
        currentGrade = -1;
        apply(row);
    }

    void apply(GradeFitData row)
    {
        curFitData = row;
        App.Current.Shared<RigLibrary>().HalfRate = row.skeletonUpdateRate != 0;
        App.Current.Graphics.Atlas.UsesHalfResolution = row.gameResolution != 0;
        eventHelper.fireEvent(CommonEvent.ID.OnUpdateQuality);
    }
}
