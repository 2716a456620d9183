namespace Vorlane;

/// <summary>Grade of a device, from the weakest to the best.</summary>
public enum EQVQualityGrade { Grade01 = 1, Grade02, Grade03, Grade04, Grade05, Grade06, Grade07, Grade08, Grade09 }

/// <summary>
/// The property of a device that a condition compares. SRC_PreviousRegexMatch is the text that the first group of the last
/// regular expression has matched.
/// </summary>
public enum ESourceType
{
    SRC_PreviousRegexMatch, SRC_GpuFamily, SRC_GlVersion, SRC_AndroidVersion, SRC_DeviceMake, SRC_DeviceModel, SRC_VulkanVersion, SRC_UsingHoudini,
    SRC_VulkanAvailable, SRC_MemorySizeInGB, SRC_CPUCoreNum, SRC_CPUMaxFreq, SRC_GLExtensions, SRC_DeviceID, SRC_DeviceID_MAJOR,
    SRC_DeviceID_MINOR, SRC_MAX,
}

/// <summary>How a condition compares a property with its text. CMP_StartWith isn't supported and never fits.</summary>
public enum ECompareType { CMP_Equal, CMP_Less, CMP_LessEqual, CMP_Greater, CMP_GreaterEqual, CMP_NotEqual, CMP_Regex, CMP_StartWith, CMP_MAX }

/// <summary>The parts of the hardware that get a score.</summary>
public enum EGradeScoreType { GST_GPU, GST_Memory, GST_CPUCore, GST_CPUFreq, GST_GLVersion, GST_MAX }

/// <summary>
/// The table that grades devices: known ones by name, all others by a score for their hardware. Members of enums are stored as
/// texts, so that an unknown word fails its profile instead of counting as another member.
/// </summary>
public sealed class FAndroidCommonDeviceProfileConfig : DataAsset
{
    /// <summary>The maximum score. Hardware that the table doesn't know gets half of it.</summary>
    public int MaxScore = 1000;
    /// <summary>The grades with their lowest scores, from the lowest to the highest.</summary>
    public FGradeScoreProfileName[] GradeScoreProfileName = [];
    /// <summary>The weight of each part of the hardware, in the order of EGradeScoreType.</summary>
    public FGradeScoreTypePercentage[] GradeScoreTypePercentage = [];
    /// <summary>The scores for known hardware. If several fit, the last one counts.</summary>
    public FGradeProfileMatch[] GradeMatchProfile = [];
    /// <summary>Devices whose grade is known by name (WhiteList), and those that are unfit for the game (BlackList).</summary>
    public FProfileMatch[] GradeMatchProfileWhiteList = [], GradeMatchProfileBlackList = [];
}

/// <summary>The grade of devices from this score upwards.</summary>
public sealed class FGradeScoreProfileName
{
    /// <summary>Name of the profile, and its EQVQualityGrade as a text.</summary>
    public string ProfileName = "", QVQualityGrade = "";
    /// <summary>The lowest score for this grade.</summary>
    public int Score;
}

/// <summary>The weight of a score. If it is negative, the total can't exceed that score.</summary>
public sealed class FGradeScoreTypePercentage
{
    /// <summary>Has no effect. For people who read the table.</summary>
    public int index;
    /// <summary>The factor for the score. If it is negative, that score limits the total instead.</summary>
    public float value;
}

/// <summary>The score that a part of the hardware gets if the device meets the conditions.</summary>
public sealed class FGradeProfileMatch
{
    /// <summary>The part of the hardware: the name of an EGradeScoreType.</summary>
    public string ScoreType = "";
    /// <summary>The score for this hardware.</summary>
    public int Score;
    /// <summary>The conditions, all of which the device must meet.</summary>
    public FProfileMatchItem[] Match = [];
}

/// <summary>The grade of a known device, which has to meet the conditions.</summary>
public sealed class FProfileMatch
{
    /// <summary>Name of the profile, and its EQVQualityGrade as a text.</summary>
    public string Profile = "", QVQualityGrade = "";
    /// <summary>The conditions, all of which the device must meet.</summary>
    public FProfileMatchItem[] Match = [];
}

/// <summary>
/// A condition on a device: the property to compare (an ESourceType), how to compare it (an ECompareType), and the text to
/// compare it with.
/// </summary>
public sealed class FProfileMatchItem
{
    /// <summary>
    /// SourceType: name of the <see cref="ESourceType"/> to compare. CompareType: name of the <see cref="ECompareType"/>. MatchString: the
    /// text or number to compare with.
    /// </summary>
    public string SourceType = "", CompareType = "", MatchString = "";
}

/// <summary>The table that grades devices by models such as Tablet7,11, a name with two numbers.</summary>
public sealed class FIOSCommonDeviceProfileConfig : DataAsset
{
    /// <summary>The known ranges of models. The first one that fits counts.</summary>
    public FIOSProfileMatch[] GradeMatchProfileWhiteList = [];
    /// <summary>Names of the profiles that are unfit for the game.</summary>
    public string[] GradeMatchProfileBlackList = [];
}

/// <summary>The grade for a range of models.</summary>
public sealed class FIOSProfileMatch
{
    /// <summary>Name of the profile, and its EQVQualityGrade as a text.</summary>
    public string Profile = "", QVQualityGrade = "";
    /// <summary>The range of models.</summary>
    public FIOSProfileMatchItem Match = new();
}

/// <summary>
/// A range of models such as Tablet7,11: the name with which they start, and the limits of the two numbers after it, both
/// included.
/// </summary>
public sealed class FIOSProfileMatchItem
{
    /// <summary>
    /// StartWith: the name with which the models start, such as Tablet. The others are the lowest and the highest first number (Major) and
    /// second number (Minor) after it.
    /// </summary>
    public string StartWith = "", MajorBegin = "0", MajorEnd = "0", MinorBegin = "0", MinorEnd = "0";
}
