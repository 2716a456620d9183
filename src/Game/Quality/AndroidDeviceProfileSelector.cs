using System.Globalization;
using System.Text.RegularExpressions;
using static Vorlane.ESourceType;

namespace Vorlane;

/// <summary>Grades all devices, whatever their system: known ones by their names, all others by a score for their hardware.</summary>
public sealed class AndroidDeviceProfileSelector : DeviceProfileSelector
{
    const string SystemMark = "Android OS ";
    const int Unlimited = 999999;

    readonly Dictionary<string, string> ProfileGradeMap = [];
    FAndroidCommonDeviceProfileConfig? config;

    public override void InitData()
    {
        config = load<FAndroidCommonDeviceProfileConfig>("AndroidCommonDeviceProfile", "AndroidCommonDeviceProfileConfig.json");
        ProfileGradeMap.Clear();
        foreach (var profile in config?.GradeScoreProfileName ?? []) ProfileGradeMap[profile.ProfileName] = profile.QVQualityGrade;
        foreach (var profile in config?.GradeMatchProfileWhiteList ?? []) ProfileGradeMap[profile.Profile] = profile.QVQualityGrade;

        var (model, system) = (SystemInfoCache.DeviceModel, App.Current.Platform.Device.System);
        int blank = model.IndexOf(' '), mark = system.IndexOf(SystemMark, StringComparison.Ordinal);
        readProperties(blank > 0 ? model[..blank] : "", model[(blank + 1)..],
            mark < 0 ? system : system[(mark + SystemMark.Length)..], "AndroidVersion: ");
    }

    /// <summary>
    /// Returns the name of the profile that fits the device: the one for its model if the table has it, otherwise the one for the
    /// score of its hardware. Empty if there is none.
    /// </summary>
    public override string FindMatchingProfile()
    {
        if (config is null) return "";
        string known = firstMatch(config.GradeMatchProfileWhiteList);
        return known.Length > 0 ? known : FindMatchingProfileCommon(config);
    }

    /// <summary>Returns true if the table lists the device as unfit for the game.</summary>
    public override bool IsInBlackList() => config is not null && firstMatch(config.GradeMatchProfileBlackList).Length > 0;

    /// <summary>Returns the grade of the device, from 1, the weakest, to 9. Logs an error and returns 1 if the table is missing or faulty.</summary>
    public override int GetDeviceGrade()
    {
        string grade = ProfileGradeMap.GetValueOrDefault(FindMatchingProfile(), "");
        if (tryParseName(grade, out EQVQualityGrade known)) return (int)known;
        App.Current.Journal.Error("EQVQualityGrade config error" + grade);
        return (int)EQVQualityGrade.Grade01;
    }

    string firstMatch(FProfileMatch[] profiles) => Array.Find(profiles, profile => fits(profile.Match, byName: true))?.Profile ?? "";

    // ---- scores

    // Hardware that no profile describes gets half of the maximum score.
    string FindMatchingProfileCommon(FAndroidCommonDeviceProfileConfig config)
    {
        var scores = new int[(int)EGradeScoreType.GST_MAX];
        foreach (var profile in config.GradeMatchProfile)
        {
            if (!fits(profile.Match, byName: false)) continue;
            if (tryParseName(profile.ScoreType, out EGradeScoreType slot) && slot < EGradeScoreType.GST_MAX) scores[(int)slot] = profile.Score;
            else App.Current.Journal.Error("EGradeScoreType config error : " + profile.ScoreType);
        }
        for (int i = 0; i < scores.Length; i++)
            if (scores[i] <= 0) scores[i] = config.MaxScore / 2;
        float score = weigh(scores, config.GradeScoreTypePercentage);
        return config.GradeScoreProfileName.LastOrDefault(profile => profile.Score <= score)?.ProfileName ?? "";
    }

    // Returns the weighted sum of the scores. A score with a negative weight limits the sum instead.
    static float weigh(int[] scores, FGradeScoreTypePercentage[] weights)
    {
        float sum = 0, max = Unlimited;
        bool isWeighed = false;
        for (int i = 0; i < Math.Min(scores.Length, weights.Length); i++)
        {
            if (weights[i].value < 0) max = Math.Min(max, scores[i]);
            else (sum, isWeighed) = (sum + weights[i].value * scores[i], true);
        }
        return isWeighed ? Math.Min(sum, max) : max;
    }

    // ---- comparing the device with a profile

    // Returns true if the device meets all conditions. Only those on names or only those on hardware are checked, all others count as met.
    bool fits(FProfileMatchItem[] items, bool byName)
    {
        string found = "";
        foreach (var item in items)
        {
            if (!tryParseName(item.SourceType, out ESourceType source)) return fail("ESourceType", item.SourceType);
            if ((byName ? nameOf(source, found) : figureOf(source)) is not { } value) continue;
            if (!tryParseName(item.CompareType, out ECompareType comparison)) return fail("ECompareType", item.CompareType);
            if (!fits(value, comparison, item.MatchString, ref found)) return false;
        }
        return true;
    }

    static bool fail(string kind, string value)
    {
        App.Current.Journal.Error($"{kind} config error : {value}");
        return false;
    }

    // Returns the value that a condition on the device's name compares, or null if the condition is about something else.
    string? nameOf(ESourceType source, string found) => source switch
    {
        SRC_PreviousRegexMatch => found,
        SRC_GpuFamily => gpuFamily,
        SRC_GlVersion => glVersion,
        SRC_AndroidVersion => osVersion,
        SRC_DeviceMake => deviceMake,
        SRC_DeviceModel => deviceModel,
        SRC_VulkanVersion or SRC_UsingHoudini or SRC_VulkanAvailable => "", // never reported
        _ => null,
    };

    // Returns the value that a condition on the hardware compares, or null if the condition is about something else.
    string? figureOf(ESourceType source) => source switch
    {
        SRC_GpuFamily => gpuFamily,
        SRC_GlVersion => glVersion,
        SRC_MemorySizeInGB => memorySizeInGB,
        SRC_CPUCoreNum => cpuNumCores,
        SRC_CPUMaxFreq => cpuMaxFreq,
        _ => null,
    };

    static bool fits(string value, ECompareType comparison, string expected, ref string found)
    {
        if (comparison == ECompareType.CMP_Regex) return matches(value, expected, ref found);
        if (comparison == ECompareType.CMP_Equal) return value == expected;
        if (comparison == ECompareType.CMP_NotEqual) return value != expected;
        return int.TryParse(value, CultureInfo.InvariantCulture, out int number)
            && int.TryParse(expected, CultureInfo.InvariantCulture, out int limit) && comparison switch
        {
            ECompareType.CMP_Less => number < limit,
            ECompareType.CMP_LessEqual => number <= limit,
            ECompareType.CMP_Greater => number > limit,
            ECompareType.CMP_GreaterEqual => number >= limit,
            _ => false,
        };
    }

    static bool matches(string value, string expression, ref string found)
    {
        try
        {
            var match = Regex.Match(value, expression);
            if (match.Success) found = match.Groups[1].Value;
            return match.Success;
        }
        catch (ArgumentException fault)
        {
            return fail("Regex", fault.Message);
        }
    }
}
