namespace Vorlane;

/// <summary>Writes numbers in Chinese characters: 21 is 二十一.</summary>
public static class ChineseNumberConvert
{
    const string ChnNumChar = "零一二三四五六七八九";
    static readonly string[] ChnUnitChar = ["", "十", "百", "千"], ChnUnitSection = ["", "万", "亿", "万亿"];

    /// <summary>Returns a number in Chinese characters. Throws if it is negative.</summary>
    public static string NumberToChinese(int num)
    {
        if (num < 10) return ChnNumChar[num].ToString();
        if (num < 20) return sectionToChinese(num)[1..]; // 12 is written 十二, not 一十二
        string result = "";
        bool needZero = false;
        for (int section = 0; num > 0; section++, num /= 10000)
        {
            int part = num % 10000;
            if (needZero) result = "零" + result;
            if (part > 0) result = sectionToChinese(part) + ChnUnitSection[section] + result;
            needZero = part is > 0 and < 1000;
        }
        return result;
    }

    // Writes up to four digits. Zeros at the end are left out, and several zeros in a row are written once.
    static string sectionToChinese(int section)
    {
        string result = "";
        bool wasZero = true;
        for (int i = 0; section > 0; i++, section /= 10)
        {
            int digit = section % 10;
            if (digit > 0) result = ChnNumChar[digit] + ChnUnitChar[i] + result;
            else if (!wasZero) result = "零" + result;
            wasZero = digit == 0;
        }
        return result;
    }
}
