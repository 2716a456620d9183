namespace Vorlane;

/// The player's sword souls that are not in use, at the root of the skills.
public sealed class SwordSoulButton : SoulPlace
{
    public enum Level { Locked, SwordSoul, SoulDisk }

    [Authored] readonly Button _Button = null!;

    /// One for each level.
    [Authored] readonly SceneObject[] _LevelBGs = [];

    /// Shown while there are souls.
    [Authored] readonly SceneObject _SwordPoint = null!;
    [Authored] readonly Text _SoulNumText = null!;

    /// How large its signs are when it has one, two or three.
    [Authored] readonly float[] _SoulNumSizes = [];

    Level level;

    public Action? OnClickAction { set => _Button.Clicked = value; }

    public void SetLevel(Level reached)
    {
        level = reached;
        for (int i = 0; i < _LevelBGs.Length; i++) _LevelBGs[i].Active = i == (int)reached;
    }

    public void UpdateView()
    {
        bool isOpen = level != Level.Locked;
        Utils.Interactable(_Button, isOpen);
        _SwordPoint.Active = isOpen && user.SwordSoul > 0;
        string number = _SoulNumText.Words = isOpen ? ChineseNumberConvert.NumberToChinese(user.SwordSoul) : "";
        if (isOpen) _SoulNumText.Size = _SoulNumSizes[number.Length - 1];
    }

    protected override bool givesSouls => level != Level.Locked && user.SwordSoul > 0;
    protected override bool wants(SoulPlace from) => level != Level.Locked;

    protected override void receive(DragPlace from)
    {
        if (level != Level.Locked && from.IsDraging) ((SoulPlace)from).SetDropSuccess();
    }
}
