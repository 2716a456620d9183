namespace Vorlane;

/// <summary>Grade of a device, from the weakest to the best.</summary>
public enum EQVQualityGrade { Grade01 = 1, Grade02, Grade03, Grade04, Grade05, Grade06, Grade07, Grade08, Grade09 }

/// <summary>
/// The property of a device that a condition compares. SRC_PreviousRegexMatch is the first group that the last regular expression has
/// captured.
/// </summary>
public enum ESourceType
{
    SRC_PreviousRegexMatch, SRC_GpuFamily, SRC_GlVersion, SRC_AndroidVersion, SRC_DeviceMake, SRC_DeviceModel, SRC_VulkanVersion, SRC_UsingHoudini,
    SRC_VulkanAvailable, SRC_MemorySizeInGB, SRC_CPUCoreNum, SRC_CPUMaxFreq, SRC_GLExtensions, SRC_DeviceID, SRC_DeviceID_MAJOR,
    SRC_DeviceID_MINOR, SRC_MAX,
}

/// <summary>How a condition compares a property with its text. CMP_StartWith isn't supported.</summary>
public enum ECompareType { CMP_Equal, CMP_Less, CMP_LessEqual, CMP_Greater, CMP_GreaterEqual, CMP_NotEqual, CMP_Regex, CMP_StartWith, CMP_MAX }

/// <summary>The parts of the hardware that get a score.</summary>
public enum EGradeScoreType { GST_GPU, GST_Memory, GST_CPUCore, GST_CPUFreq, GST_GLVersion, GST_MAX }

/// <summary>
/// The table that grades devices: known ones by name, all others by their score. Enum members are stored as texts, so that an unknown word
/// fails its profile instead of counting as another member.
/// </summary>
public sealed class FAndroidCommonDeviceProfileConfig : DataAsset
{
    public int MaxScore = 1000;
    public FGradeScoreProfileName[] GradeScoreProfileName = [];           // from the lowest score to the highest
    public FGradeScoreTypePercentage[] GradeScoreTypePercentage = [];     // in the order of EGradeScoreType
    public FGradeProfileMatch[] GradeMatchProfile = [];
    public FProfileMatch[] GradeMatchProfileWhiteList = [], GradeMatchProfileBlackList = [];
}

/// <summary>The grade of devices from this score upwards.</summary>
public sealed class FGradeScoreProfileName
{
    public string ProfileName = "", QVQualityGrade = "";
    public int Score;
}

/// <summary>The weight of a score. If it is negative, the total can't exceed that score.</summary>
public sealed class FGradeScoreTypePercentage
{
    public int index; // only for people who read the table
    public float value;
}

/// <summary>The score that a part of the hardware gets if the device meets the conditions.</summary>
public sealed class FGradeProfileMatch
{
    public string ScoreType = "";
    public int Score;
    public FProfileMatchItem[] Match = [];
}

/// <summary>The grade of a known device, which has to meet the conditions.</summary>
public sealed class FProfileMatch
{
    public string Profile = "", QVQualityGrade = "";
    public FProfileMatchItem[] Match = [];
}

/// <summary>A condition: the property to compare, how to compare it, and the text to compare it with.</summary>
public sealed class FProfileMatchItem { public string SourceType = "", CompareType = "", MatchString = ""; }

/// <summary>The table that grades devices whose model is a name with two numbers, e.g. Tablet7,11.</summary>
public sealed class FIOSCommonDeviceProfileConfig : DataAsset
{
    public FIOSProfileMatch[] GradeMatchProfileWhiteList = [];
    public string[] GradeMatchProfileBlackList = [];
}

/// <summary>The grade of a known range of models.</summary>
public sealed class FIOSProfileMatch
{
    public string Profile = "", QVQualityGrade = "";
    public FIOSProfileMatchItem Match = new();
}

/// <summary>A range of models: the name, and the limits of the two numbers after it.</summary>
public sealed class FIOSProfileMatchItem { public string StartWith = "", MajorBegin = "0", MajorEnd = "0", MinorBegin = "0", MinorEnd = "0"; }
