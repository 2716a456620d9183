namespace Vorlane;

/// <summary>Shows how many swords a target will get, as drops of ink. The last sprite also stands for all higher numbers.</summary>
public sealed class AimSign : Component
{
    const float Depth = -5;

    [Authored] readonly ImageAsset[] spriteArray = [];
    [Authored] readonly Sprite aimSprite = null!;

    int markNum;

    public void movePos(Vector2 pos)
    {
        if (!Object.Active) Object.Active = true;
        Object.Position = new(pos, Depth);
    }

    public void resetSign(Vector2 pos) => movePos(pos);
    public float getErrorRadius() => 0;

    public void setMarkNum(int num)
    {
        markNum = num;
        if (num > 0) aimSprite.Picture = spriteArray[Math.Min(num, spriteArray.Length) - 1];
    }

    public int getMarkNum() => markNum;
}
