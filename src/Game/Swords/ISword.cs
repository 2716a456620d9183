namespace Vorlane;

/// Something that cuts like a sword: who is met asks it whether it may, and tells it that it did.
public interface ISword
{
    Team curTeam { get; }
    SwordType type { get; }
    bool canHurtObject(int instanceID, object? extraData);
    void afterHurtObject(int instanceID);
}
