namespace Vorlane;

/// Counts with drops of ink how many swords a target will get. The fifth stands for all above it, too.
public sealed class AimSign : Component
{
    const float Depth = -5;

    [Authored] readonly Picture[] _spriteArray = [];
    [Authored] readonly Sprite _aimSprite = null!;

    int _markNum;

    public void movePos(Vector2 pos)
    {
        if (!Object.Active) Object.Active = true;
        Object.Position = new(pos, Depth);
    }

    public void setMarkNum(int num)
    {
        _markNum = num;
        if (num > 0) _aimSprite.Picture = _spriteArray[Math.Min(num, _spriteArray.Length) - 1];
    }

    public int getMarkNum() => _markNum;
}
