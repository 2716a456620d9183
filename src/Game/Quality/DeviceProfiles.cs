namespace Vorlane;

/// <summary>Grade of a device, from the weakest (1) to the best (9).</summary>
public enum EQVQualityGrade { Grade01 = 1, Grade02, Grade03, Grade04, Grade05, Grade06, Grade07, Grade08, Grade09 }

/// <summary>
/// The property of a device that a condition compares. SRC_PreviousRegexMatch is the text that the first group of the previous
/// regular expression has matched. Conditions on SRC_GLExtensions and later members are ignored.
/// </summary>
public enum ESourceType
{
    SRC_PreviousRegexMatch, SRC_GpuFamily, SRC_GlVersion, SRC_AndroidVersion, SRC_DeviceMake, SRC_DeviceModel, SRC_VulkanVersion, SRC_UsingHoudini,
    SRC_VulkanAvailable, SRC_MemorySizeInGB, SRC_CPUCoreNum, SRC_CPUMaxFreq, SRC_GLExtensions, SRC_DeviceID, SRC_DeviceID_MAJOR,
    SRC_DeviceID_MINOR, SRC_MAX,
}

/// <summary>
/// How a condition compares a property with its text. Less and Greater compare whole numbers, Equal and NotEqual texts.
/// CMP_StartWith isn't supported and never fits.
/// </summary>
public enum ECompareType { CMP_Equal, CMP_Less, CMP_LessEqual, CMP_Greater, CMP_GreaterEqual, CMP_NotEqual, CMP_Regex, CMP_StartWith, CMP_MAX }

/// <summary>The parts of the hardware that get a score. GST_MAX is their number.</summary>
public enum EGradeScoreType { GST_GPU, GST_Memory, GST_CPUCore, GST_CPUFreq, GST_GLVersion, GST_MAX }

/// <summary>
/// The table that grades devices: known ones by name, all others by a score for their hardware. It refers to enum members by
/// their names, as texts.
/// </summary>
public sealed class FAndroidCommonDeviceProfileConfig : DataAsset
{
    /// <summary>The maximum score of each part of the hardware. Parts that the table doesn't know get half of it.</summary>
    public int MaxScore = 1000;
    /// <summary>The grades, each with the lowest total score for it. Must be sorted, from the lowest score to the highest.</summary>
    public FGradeScoreProfileName[] GradeScoreProfileName = [];
    /// <summary>The weight of each part of the hardware in the total score, in the order of EGradeScoreType.</summary>
    public FGradeScoreTypePercentage[] GradeScoreTypePercentage = [];
    /// <summary>The scores for known hardware. If several entries for the same part of the hardware fit, the last one counts.</summary>
    public FGradeProfileMatch[] GradeMatchProfile = [];
    /// <summary>
    /// GradeMatchProfileWhiteList: devices whose grade is known by their name. GradeMatchProfileBlackList: devices that are unfit
    /// for the game. The first entry that fits counts.
    /// </summary>
    public FProfileMatch[] GradeMatchProfileWhiteList = [], GradeMatchProfileBlackList = [];
}

/// <summary>A grade, and the lowest total score of the devices that get it.</summary>
public sealed class FGradeScoreProfileName
{
    /// <summary>ProfileName: the name of the profile. QVQualityGrade: its grade, as the name of an EQVQualityGrade.</summary>
    public string ProfileName = "", QVQualityGrade = "";
    /// <summary>The lowest total score for this grade.</summary>
    public int Score;
}

/// <summary>The weight of one part of the hardware in the total score.</summary>
public sealed class FGradeScoreTypePercentage
{
    /// <summary>Has no effect. Helps people who read the table.</summary>
    public int index;
    /// <summary>
    /// The factor for the score of this part of the hardware. If it is negative, that score isn't added, but the total can't
    /// exceed it.
    /// </summary>
    public float value;
}

/// <summary>The score that one part of the hardware gets if the device meets all conditions.</summary>
public sealed class FGradeProfileMatch
{
    /// <summary>The part of the hardware: the name of an EGradeScoreType.</summary>
    public string ScoreType = "";
    /// <summary>The score, from 1 to the table's MaxScore.</summary>
    public int Score;
    /// <summary>The conditions, all of which the device must meet.</summary>
    public FProfileMatchItem[] Match = [];
}

/// <summary>The grade of a known device, which is recognized by conditions on its properties.</summary>
public sealed class FProfileMatch
{
    /// <summary>Profile: the name of the profile. QVQualityGrade: its grade, as the name of an EQVQualityGrade.</summary>
    public string Profile = "", QVQualityGrade = "";
    /// <summary>The conditions, all of which the device must meet.</summary>
    public FProfileMatchItem[] Match = [];
}

/// <summary>A condition on a device, which compares one of its properties with a text.</summary>
public sealed class FProfileMatchItem
{
    /// <summary>
    /// SourceType: the property to compare, as the name of an <see cref="ESourceType"/>. CompareType: how it is compared, as the
    /// name of an <see cref="ECompareType"/>. MatchString: the text, number or regular expression with which it is compared.
    /// </summary>
    public string SourceType = "", CompareType = "", MatchString = "";
}

/// <summary>A table that grades devices by models such as Tablet7,11, a name with two numbers.</summary>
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
    /// <summary>Profile: the name of the profile. QVQualityGrade: its grade, as the name of an EQVQualityGrade.</summary>
    public string Profile = "", QVQualityGrade = "";
    /// <summary>The range of models.</summary>
    public FIOSProfileMatchItem Match = new();
}

/// <summary>A range of models such as Tablet7,11, a name with two numbers.</summary>
public sealed class FIOSProfileMatchItem
{
    /// <summary>
    /// StartWith: the name without the numbers, such as Tablet. MajorBegin and MajorEnd: lowest and highest first number.
    /// MinorBegin and MinorEnd: lowest and highest second number.
    /// </summary>
    public string StartWith = "", MajorBegin = "0", MajorEnd = "0", MinorBegin = "0", MinorEnd = "0";
}
