namespace Vorlane;

/// How much the machine has to do for the picture. 0 is the best of each.
public sealed record GradeFitData
{
    public int grade, gameResolution, backgroundResolution, foregroundResolution, postEffect, lod, skeletonUpdateRate;
}

/// What a grade from 1, the weakest machine, to 9 stands for.
public sealed class GradeFitConfig : DataAsset { public GradeFitData[] gradFit = []; }

/// Fits the picture's quality to the player's wish.
public sealed class PerformanceFit : ApplicationSingleton<PerformanceFit>
{
    const int WeakestGrade = 1, BestGrade = 9;

    readonly EventHelper eventHelper = new();
    readonly Dictionary<int, GradeFitData> dicGradeFitData = [];
    int curQualityLevel = -1, currentGrade = -1;

    public GradeFitData curFitData { get; private set; } = new();

    /// What the machine was last taken for; 0 while nobody asked.
    public int deviceGrade { get; private set; }

    /// The most lines that are painted of what lies before the figures, and of the distance.
    public static int ForegroundLines => !Valid ? int.MaxValue : Instance.curFitData.foregroundResolution switch
    {
        0 => int.MaxValue,
        1 => 720,
        2 => 480,
        _ => NumberConst.ResolutionConst.DESIGNED_SCREEN_HEIGHT,
    };

    public static int BackgroundLines =>
        !Valid ? int.MaxValue : Instance.curFitData.backgroundResolution switch { <= 0 => int.MaxValue, 1 => 720, _ => 480 };

    protected override void Wake()
    {
        base.Wake();
        foreach (var row in App.Current.Content.Tables<GradeFitConfig>().SelectMany(static config => config.gradFit))
            dicGradeFitData[row.grade] = row;
        App.Current.Journal.Info("CurrentQualityLevel:" + UserDataManager.Instance.SettingConfig.QualityLevel);
    }

    /// Every level begins with what the player has chosen.
    public void OnEnterGameScene()
    {
        curQualityLevel = currentGrade = -1;
        SetQualityLevel((int)UserDataManager.Instance.SettingConfig.QualityLevel);
    }

    /// 0 the best, 1 the fastest, 2 what suits the machine, 3 the player's own.
    public void SetQualityLevel(int level)
    {
        if (level == curQualityLevel) return;
        curQualityLevel = level;
        switch (level)
        {
            case 0: SetQualityGrade(BestGrade); break;
            case 1: SetQualityGrade(WeakestGrade); break;
            case 2: SetQualityGrade(deviceGrade = Math.Min(DeviceProfileManager.Instance.GetDeviceGrade(), BestGrade)); break;
            case SettingConfig.OwnQuality: SetQualityLevel(UserDataManager.Instance.SettingConfig.CreateGradeFitData()); break;
        }
    }

    public void SetQualityGrade(int grade)
    {
        App.Current.Journal.Info($"SetQualityGrade _CurrentGrade:{currentGrade}  grade:{grade}");
        if (grade == currentGrade) return;
        currentGrade = grade;
        var row = dicGradeFitData.GetValueOrDefault(grade) ?? new() { grade = -1 };
        App.Current.Journal.Info("SetQualityGrade:" + row);
        apply(row);
    }

    /// The player's own; any grade is a change after it.
    public void SetQualityLevel(GradeFitData row)
    {
        currentGrade = -1;
        apply(row);
    }

    void apply(GradeFitData row)
    {
        curFitData = row;
        App.Current.Shared<Rigs>().HalfRate = row.skeletonUpdateRate != 0;
        App.Current.Stage.Pictures.AreSmall = row.gameResolution != 0;
        eventHelper.fireEvent(CommonEvent.ID.OnUpdateQuality);
    }
}
