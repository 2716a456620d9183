using static Vorlane.NumberConst.EnemyConst;

namespace Vorlane;

/// What an enemy can take, deal and reach.
public sealed class EnemyData : ActorData
{
    public EnemyType enemyType;

    public bool useHealth = DEFAULT_USE_HEALTH;
    public int maxHealth = DEFAULT_HEALTH, bodyHurtDamage;

    public bool useResilience = DEFAULT_USE_RESILIENCE;
    public int maxResilience = DEFAULT_RESILIENCE;
    public float autoRecoverySpeed = DEFAULT_AUTORECOVERY_SPEED;

    /// How far it reaches, and how long one step toward its target is.
    public float attackRange = 2, stepRange = 10;

    /// Whether the pace of a step is given by its seconds, or in units a second.
    public PureMoveAbility.stepMeasure stepmasure;
    public float masureParam = DEFAULT_MOVE_SPEED;

    public PureMoveAbility.moveMethod moveMethod, spaceMoveMethod;
    public float[] moveSplitPointOffsets = [], spaceMoveSplitPointOffsets = [];
    public Ease moveEase = Ease.Linear, spaceMoveEase = Ease.Linear;
    public bool needDiffMove;

    /// Who comes out of it when it dies.
    public bool IsDeathSummon;
    public EnemyType[] SummonEnemyTypes = [];
}
