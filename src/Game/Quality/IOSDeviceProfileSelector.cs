using System.Globalization;

namespace Vorlane;

/// <summary>
/// Grades devices by models such as Tablet7,11, a name with two numbers. The game doesn't use this class: it grades all devices
/// with <see cref="AndroidDeviceProfileSelector"/>.
/// </summary>
public sealed class IOSDeviceProfileSelector : DeviceProfileSelector
{
    const string Unknown = "NEW_UNKNOW";

    FIOSCommonDeviceProfileConfig? config;
    string profile = "";
    EQVQualityGrade qualityGrade = EQVQualityGrade.Grade01;

    public override void InitData()
    {
        config = load<FIOSCommonDeviceProfileConfig>("IOSCommonDeviceProfile", "IOSCommonDeviceProfile.json");
        readProperties("Apple", SystemInfoCache.DeviceModel, App.Current.Platform.Device.System, "IOSVersion: ");
    }

    /// <summary>Returns the name of the profile for the device's model, or NEW_UNKNOW for an unknown model.</summary>
    public override string FindMatchingProfile()
    {
        findType();
        return profile;
    }

    /// <summary>Returns the grade for the device's model, from 1, the weakest, to 9. Unknown models get 6, since they are probably new.</summary>
    public override int GetDeviceGrade()
    {
        findType();
        return (int)qualityGrade;
    }

    /// <summary>
    /// Returns true if the profile of the device is listed as unfit for the game. Always returns false before the first call of
    /// FindMatchingProfile or GetDeviceGrade.
    /// </summary>
    public override bool IsInBlackList() => profile.Length > 0 && config?.GradeMatchProfileBlackList.Contains(profile) == true;

    // Looks the device up once. Unknown devices are probably newer than the table, and get grade 6.
    void findType()
    {
        if (profile.Length > 0 || deviceModel.Length == 0) return;
        if (Array.Find(config?.GradeMatchProfileWhiteList ?? [], known => fits(known.Match)) is not { } found)
        {
            (profile, qualityGrade) = (Unknown, EQVQualityGrade.Grade06);
            App.Current.Journal.Warn("This IOS device type is not supported by IOSDeviceProfile: " + deviceModel);
            return;
        }
        profile = found.Profile;
        if (tryParseName(found.QVQualityGrade, out EQVQualityGrade grade)) qualityGrade = grade;
        else App.Current.Journal.Error("EQVQualityGrade config error : " + found.QVQualityGrade);
        App.Current.Journal.Info($"{deviceModel} -> {profile} {qualityGrade}");
    }

    bool fits(FIOSProfileMatchItem item)
    {
        if (!deviceModel.StartsWith(item.StartWith, StringComparison.Ordinal)) return false;
        var numbers = deviceModel.AsSpan(item.StartWith.Length);
        int comma = numbers.IndexOf(',');
        var (major, minor) = comma < 0 ? (0, 0) : (numberAt(numbers[..comma]), numberAt(numbers[(comma + 1)..]));
        return major >= limit(item.MajorBegin) && major <= limit(item.MajorEnd) && minor >= limit(item.MinorBegin) && minor <= limit(item.MinorEnd);
    }

    // Parses the digits at the start of the text. Returns 0 if there are none.
    static int numberAt(ReadOnlySpan<char> text)
    {
        int end = text.IndexOfAnyExceptInRange('0', '9');
        return limit(end < 0 ? text : text[..end]);
    }

    static int limit(ReadOnlySpan<char> digits) => int.TryParse(digits, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
