using System.Reflection;

namespace Vorlane;

/// <summary>
/// Sliders with which developers tune how the current stroke (a sword stream) holds its swords. Each slider goes from 0 to twice
/// the authored value. Changes aren't saved.
/// </summary>
public sealed class StreamParamDebug
{
    static readonly FieldInfo[] tuned =
    [
        .. new[]
        {
            nameof(StreamData.calcuMaxDist), nameof(StreamData.maxForce), nameof(StreamData.retainForceRatio), nameof(StreamData.maxSpeed),
            nameof(StreamData.retainSpeedRatio), nameof(StreamData.retainCircleVecRatio), nameof(StreamData.circleVecLowLimit),
            nameof(StreamData.circleVecUpperLimit), nameof(StreamData.circleAngleStepLowLimit), nameof(StreamData.circleAngleStepUpperLimit),
        }.Select(static name => typeof(StreamData).GetField(name)!),
    ];

    StreamData? authored, streamData;

    /// <summary>
    /// Draws the sliders in two columns. Does nothing unless the hero's current skill is a sword stream. x, y: upper left corner
    /// of the first column, in pixels. (0, 0) is the upper left corner of the screen, which counts as 1080 pixels high. width:
    /// width of each column.
    /// </summary>
    public void Draw(ImmediateGui gui, float x, float y, float width)
    {
        if (GamePlay.instance?.heroSkillManager?.curSkill is not SwordStream stream) return;
        if (stream.StreamData != streamData) authored = stream.StreamData;
        using (gui.Area(x, y, width)) Draw(gui, stream, tuned.AsSpan(0, tuned.Length / 2));
        using (gui.Area(x + width + 40, y, width)) Draw(gui, stream, tuned.AsSpan(tuned.Length / 2));
    }

    void Draw(ImmediateGui gui, SwordStream stream, ReadOnlySpan<FieldInfo> fields)
    {
        foreach (var field in fields)
        {
            float value = (float)field.GetValue(stream.StreamData)!;
            float chosen = gui.Slider($"{field.Name} {value:0.##}", value, 0, 2 * (float)field.GetValue(authored)!);
            if (chosen == value) continue;
            streamData = stream.StreamData == authored ? authored!.Copy() : stream.StreamData;
            field.SetValue(streamData, chosen);
            stream.SetSkillData(streamData);
        }
    }
}
