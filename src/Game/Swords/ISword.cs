namespace Vorlane;

/// Something that cuts like a sword: who is met asks it whether it may, and tells it that it did.
public interface ISword : IDamageProvider, IFireHolder
{
    SwordType type { get; }

    /// How it flies at this moment, in units a second.
    Vector2 moveDir { get; }
    Team curTeam { get; }

    /// It has met another one. Each of the two is told.
    void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me);

    /// extraData: true if ordinary swords can hurt the one with that id.
    bool canHurtObject(int instanceID, object? extraData);
    void afterHurtObject(int instanceID);
    void CatchByGravityField();
}

/// What the talisman of fire can set alight.
public interface IFireHolder
{
    void GenerateFire();
    void ExplodeFire();
    void DisponseFire();
}

/// Something that the hero can stand on in the air.
public interface ITreadSwordMsgHandler
{
    void turnToTreadState(SceneObject transform, float duration);
    void turnOutTreadState();
}

/// Something that grass and leaves give way to.
public interface IEnvironmentAffectHandler
{
    bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory);
}
