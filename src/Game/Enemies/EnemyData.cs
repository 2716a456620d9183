using static Vorlane.NumberConst.EnemyConst;

namespace Vorlane;

/// <summary>The data record of an enemy: health, balance, damage, range and movement.</summary>
public sealed class EnemyData : ActorData
{
    public EnemyType enemyType;

    public bool useHealth = DEFAULT_USE_HEALTH;

    /// <summary>Maximum health, and the damage to whoever touches the enemy's body.</summary>
    public int maxHealth = DEFAULT_HEALTH, bodyHurtDamage;

    public bool useResilience = DEFAULT_USE_RESILIENCE;
    public int maxResilience = DEFAULT_RESILIENCE;

    /// <summary>Points of balance that the enemy regains per second.</summary>
    public float autoRecoverySpeed = DEFAULT_AUTORECOVERY_SPEED;

    /// <summary>The distance from which the enemy attacks, and the longest step towards its target, in world units.</summary>
    public float attackRange = 2, stepRange = 10;

    /// <summary>Whether masureParam is the duration of a step in seconds, or its speed in world units per second.</summary>
    public PureMoveAbility.stepMeasure stepmasure;

    /// <summary>The pace of a step, in the unit that stepmasure selects.</summary>
    public float masureParam = DEFAULT_MOVE_SPEED;

    /// <summary>Shapes of walks and of jumps. Jumps only have their own if needDiffMove is true.</summary>
    public PureMoveAbility.moveMethod moveMethod, spaceMoveMethod;
    public float[] moveSplitPointOffsets = [], spaceMoveSplitPointOffsets = [];
    public Ease moveEase = Ease.Linear, spaceMoveEase = Ease.Linear;

    /// <summary>Whether jumps have a shape and easing of their own.</summary>
    public bool needDiffMove;

    /// <summary>Whether other enemies come out of this one when it dies, and which.</summary>
    public bool IsDeathSummon;
    public EnemyType[] SummonEnemyTypes = [];
}
