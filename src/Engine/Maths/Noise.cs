namespace Vorlane.Engine;

/// <summary>Smooth value noise, for grain, wobble and bristles of painted strokes.</summary>
public static class Noise
{
    /// <summary>
    /// Returns the noise at a point, from 0 to 1, always the same for the same point. It changes smoothly over distances of about
    /// 1.
    /// </summary>
    public static float At(float x, float y)
    {
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float fx = Fade(x - column), fy = Fade(y - row);
        float top = float.Lerp(Hash(column, row), Hash(column + 1, row), fx);
        float bottom = float.Lerp(Hash(column, row + 1), Hash(column + 1, row + 1), fx);
        return float.Lerp(top, bottom, fy);
    }

    /// <summary>Returns noise with two octaves, from 0 to 1. That is detailed enough for cloth and paper.</summary>
    public static float Cloud(float x, float y) => At(x, y) * .65f + At(x * 2.3f + 17, y * 2.3f + 9) * .35f;

    /// <summary>Returns 0 up to "from", 1 beyond "to", and a smooth transition in between.</summary>
    public static float SmoothStep(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    static float Hash(int x, int y)
    {
        uint n = (uint)x * 374761393u + (uint)y * 668265263u;
        n = (n ^ n >> 13) * 1274126177u;
        return ((n ^ n >> 16) & 0xffffff) / 16777215f;
    }
}
