namespace Vorlane;

/// What an enemy can take, deal and reach.
public sealed class EnemyData : ActorData
{
    public EnemyType enemyType;

    public bool useHealth = true;
    public int maxHealth = 100, bodyHurtDamage;

    public bool useResilience;
    public int maxResilience = 50;
    public float autoRecoverySpeed = 5;

    /// How far it reaches, and how long one step toward its target is.
    public float attackRange = 2, stepRange = 10;

    /// A step takes so many seconds, or goes so many units a second.
    public PureMoveAbility.stepMeasure stepmasure;
    public float masureParam = 5;

    public PureMoveAbility.moveMethod moveMethod, spaceMoveMethod;
    public float[] moveSplitPointOffsets = [], spaceMoveSplitPointOffsets = [];
    public Ease moveEase = Ease.Linear, spaceMoveEase = Ease.Linear;
    public bool needDiffMove;

    /// Who comes out of it when it dies.
    public bool IsDeathSummon;
    public EnemyType[] SummonEnemyTypes = [];
}
