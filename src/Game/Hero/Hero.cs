namespace Vorlane;

/// The swordswoman. She goes where move requests send her, takes hits, dies and rises again.
public sealed class Hero : BaseActor
{
    public int curHealth => 0;

    public void InitPosition() { }
    public void ReinitHealth(int health) { }

    public bool isAttacking => GamePlay.instance?.heroSkillManager?.isAttacking() == true;
    public bool isFightNoHurt() => false;
    public SceneObject? getCameraFollow() => null;
    public void onfaceDirUpdate(PureMoveAbility.FaceDirection dir) { }
    public void transmitHero() { }
    public bool HasShield() => false;
}
