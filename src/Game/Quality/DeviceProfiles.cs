namespace Vorlane;

/// <summary>Grade of a device, from the weakest (1) to the best (9).</summary>
public enum EQVQualityGrade { Grade01 = 1, Grade02, Grade03, Grade04, Grade05, Grade06, Grade07, Grade08, Grade09 }

/// <summary>
/// The property of the device that a condition compares. SRC_PreviousRegexMatch: the text that an earlier condition has found by
/// its regular expression.
/// </summary>
public enum ESourceType
{
    SRC_PreviousRegexMatch, SRC_GpuFamily, SRC_GlVersion, SRC_AndroidVersion, SRC_DeviceMake, SRC_DeviceModel, SRC_VulkanVersion, SRC_UsingHoudini,
    SRC_VulkanAvailable, SRC_MemorySizeInGB, SRC_CPUCoreNum, SRC_CPUMaxFreq, SRC_GLExtensions, SRC_DeviceID, SRC_DeviceID_MAJOR,
    SRC_DeviceID_MINOR, SRC_MAX,
}

/// <summary>
/// How a condition compares a property of the device with the condition's text. Less and Greater compare whole numbers, Equal and
/// NotEqual texts. CMP_StartWith isn't supported: such a condition is never met.
/// </summary>
public enum ECompareType { CMP_Equal, CMP_Less, CMP_LessEqual, CMP_Greater, CMP_GreaterEqual, CMP_NotEqual, CMP_Regex, CMP_StartWith, CMP_MAX }

/// <summary>
/// The parts of the hardware that get a score: graphics card, memory, number of processor cores, processor speed, and version of
/// the graphics interface. GST_MAX isn't a part, but their number.
/// </summary>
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

/// <summary>A grade for how powerful devices are, and the lowest total score of the hardware for this grade.</summary>
public sealed class FGradeScoreProfileName
{
    /// <summary>
    /// ProfileName: a name for the devices of this grade, such as "good". QVQualityGrade: the grade, from "Grade01" (weakest) to
    /// "Grade09".
    /// </summary>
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
    /// How much the part's score counts: the score is multiplied by this factor, then added to the total. Any negative number
    /// means something else: the total can't be higher than the part's score.
    /// </summary>
    public float value;
}

/// <summary>A score for one part of the hardware, such as the graphics card. Only devices that meet all conditions get this score.</summary>
public sealed class FGradeProfileMatch
{
    /// <summary>The part of the hardware: the name of an EGradeScoreType.</summary>
    public string ScoreType = "";

    /// <summary>The score, from 1 to the table's MaxScore.</summary>
    public int Score;

    /// <summary>
    /// The conditions, all of which the device must meet. Only those on graphics card, graphics version, memory and processor are
    /// checked; all others count as met.
    /// </summary>
    public FProfileMatchItem[] Match = [];
}

/// <summary>The performance grade of a known device, with the conditions by which the game recognizes the device.</summary>
public sealed class FProfileMatch
{
    /// <summary>Profile: a name for this device in the table. QVQualityGrade: its performance grade, from "Grade01" (weakest) to "Grade09".</summary>
    public string Profile = "", QVQualityGrade = "";

    /// <summary>The conditions, all of which the device must meet. Those on memory and processor aren't checked: they count as met.</summary>
    public FProfileMatchItem[] Match = [];
}

/// <summary>A condition on a device. Compares one property of the device with a text, a number or a regular expression.</summary>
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

    /// <summary>The models that are unfit for the game. Each text is the Profile of an entry in GradeMatchProfileWhiteList.</summary>
    public string[] GradeMatchProfileBlackList = [];
}

/// <summary>The grade for a range of device models, for example Tablet7,1 to Tablet7,12.</summary>
public sealed class FIOSProfileMatch
{
    /// <summary>
    /// Profile: a name for these models, such as "tablet, old". QVQualityGrade: their performance grade, from "Grade01" (weakest)
    /// to "Grade09".
    /// </summary>
    public string Profile = "", QVQualityGrade = "";

    /// <summary>The device models that get this grade, for example Tablet7,1 to Tablet7,12.</summary>
    public FIOSProfileMatchItem Match = new();
}

/// <summary>A range of device models whose names end with two numbers, for example Tablet7,1 to Tablet7,12.</summary>
public sealed class FIOSProfileMatchItem
{
    /// <summary>
    /// StartWith: the model's name without its numbers, such as Tablet. MajorBegin to MajorEnd: range of the first number,
    /// written as text. MinorBegin to MinorEnd: range of the second number.
    /// </summary>
    public string StartWith = "", MajorBegin = "0", MajorEnd = "0", MinorBegin = "0", MinorEnd = "0";
}
