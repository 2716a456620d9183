namespace Vorlane;

/// <summary>The player's unused sword souls, below the skill tree. Souls can be dragged from here to skills, and back.</summary>
public sealed class SwordSoulButton : SoulSlot
{
    /// <summary>What the player has unlocked. Locked: nothing. SwordSoul: sword souls. SoulDisk: the soul disk as well.</summary>
    public enum Level { Locked, SwordSoul, SoulDisk }

    [Authored] readonly Button _Button = null!;

    /// <summary>One background for each level.</summary>
    [Authored] readonly SceneObject[] _LevelBGs = [];

    /// <summary>Shown while there are unused souls.</summary>
    [Authored] readonly SceneObject _SwordPoint = null!;

    [Authored] readonly Text _SoulNumText = null!;

    /// <summary>Text size if the number of souls has one, two or three characters.</summary>
    [Authored] readonly float[] _SoulNumSizes = [];

    Level level;

    /// <summary>Sets what a click does. Replaces the action that was set before.</summary>
    public Action? OnClickAction { set => _Button.Clicked = value; }

    /// <summary>
    /// Sets what the player has unlocked: nothing, sword souls, or also the soul disk. Shows the background for that. Doesn't
    /// update the number of souls: call UpdateView next.
    /// </summary>
    public void SetLevel(Level newLevel)
    {
        level = newLevel;
        for (int i = 0; i < _LevelBGs.Length; i++) _LevelBGs[i].Active = i == (int)newLevel;
    }

    /// <summary>Updates the number of unused souls. Shows no number while sword souls are locked.</summary>
    public void UpdateView()
    {
        bool isOpen = level != Level.Locked;
        Utils.Interactable(_Button, isOpen);
        _SwordPoint.Active = isOpen && user.SwordSoul > 0;
        string number = _SoulNumText.Words = isOpen ? ChineseNumberConvert.NumberToChinese(user.SwordSoul) : "";
        if (isOpen) _SoulNumText.Size = _SoulNumSizes[number.Length - 1];
    }

    /// <summary>True if the player has unused souls.</summary>
    protected override bool canGiveSouls => level != Level.Locked && user.SwordSoul > 0;

    /// <summary>Returns whether souls can be given back here. True for souls from any slot, once sword souls are unlocked.</summary>
    protected override bool accepts(SoulSlot sourceSlot) => level != Level.Locked;

    /// <summary>
    /// Returns the souls of the other slot to the player. He loses what they were used for: a skill level, or the active soul
    /// disk, without which he can't use ultimate skills.
    /// </summary>
    protected override void receive(DragSlot sourceSlot)
    {
        if (level != Level.Locked && sourceSlot.IsDraging) ((SoulSlot)sourceSlot).SetDropSuccess();
    }
}
