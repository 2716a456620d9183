namespace Vorlane;

/// <summary>Shows beside a crosshair how many swords the target will get, as drops of ink.</summary>
public sealed class AimSign : Component
{
    const float Depth = -5;

    [Authored] readonly ImageAsset[] spriteArray = [];
    [Authored] readonly Sprite aimSprite = null!;

    int markNum;

    /// <summary>Shows the sign at this world position.</summary>
    public void movePos(Vector2 pos)
    {
        if (!Object.Active) Object.Active = true;
        Object.Position = new(pos, Depth);
    }

    /// <summary>Shows the sign at this world position. Does the same as movePos.</summary>
    public void resetSign(Vector2 pos) => movePos(pos);

    /// <summary>Not used by any code. Always returns 0.</summary>
    public float getErrorRadius() => 0;

    /// <summary>
    /// Sets the number of swords that the sign shows. Numbers for which there is no sprite are shown as the highest one; 0 or
    /// less keeps the old sprite.
    /// </summary>
    public void setMarkNum(int num)
    {
        markNum = num;
        if (num > 0) aimSprite.Picture = spriteArray[Math.Min(num, spriteArray.Length) - 1];
    }

    /// <summary>Returns the number of swords that was set, even if there is no sprite for it.</summary>
    public int getMarkNum() => markNum;
}
