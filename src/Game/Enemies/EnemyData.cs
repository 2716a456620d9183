using static Vorlane.NumberConst.EnemyConst;

namespace Vorlane;

/// <summary>Settings of one kind of enemy: health, balance, damage, range and movement.</summary>
public sealed class EnemyData : ActorData
{
    /// <summary>The kind of enemy.</summary>
    public EnemyType enemyType;

    /// <summary>If false, the enemy has no health and can't be defeated by damage.</summary>
    public bool useHealth = DEFAULT_USE_HEALTH;

    /// <summary>
    /// maxHealth: the health of a new enemy, which later scenes multiply by a factor. bodyHurtDamage: the damage of touching the
    /// enemy's body.
    /// </summary>
    public int maxHealth = DEFAULT_HEALTH, bodyHurtDamage;

    /// <summary>If true, the enemy has balance, a second meter that recovers by itself. Only practice dummies lose it by hits.</summary>
    public bool useResilience = DEFAULT_USE_RESILIENCE;

    /// <summary>The maximum of the enemy's balance, in points.</summary>
    public int maxResilience = DEFAULT_RESILIENCE;

    /// <summary>Points of balance that the enemy regains per second.</summary>
    public float autoRecoverySpeed = DEFAULT_AUTORECOVERY_SPEED;

    /// <summary>
    /// attackRange: the distance from which the enemy attacks. stepRange: its longest step towards the target. Both in world
    /// units.
    /// </summary>
    public float attackRange = 2, stepRange = 10;

    /// <summary>Whether masureParam is the duration of a step or its speed. (Misspelt: "measure".)</summary>
    public PureMoveAbility.stepMeasure stepmasure;

    /// <summary>The pace of the enemy's steps: seconds per step, or world units per second, as stepmasure says. (Misspelt: "measure".)</summary>
    public float masureParam = DEFAULT_MOVE_SPEED;

    /// <summary>moveMethod: the shape of walks. spaceMoveMethod: the shape of jumps, only used if needDiffMove is true.</summary>
    public PureMoveAbility.moveMethod moveMethod, spaceMoveMethod;

    /// <summary>
    /// How walks (moveSplitPointOffsets) and jumps (spaceMoveSplitPointOffsets) are curved: each value raises one point between
    /// start and end above the straight line, in world units. Without needDiffMove, jumps are curved like walks.
    /// </summary>
    public float[] moveSplitPointOffsets = [], spaceMoveSplitPointOffsets = [];

    /// <summary>moveEase: the easing of walks. spaceMoveEase: that of jumps, only used if needDiffMove is true.</summary>
    public Ease moveEase = Ease.Linear, spaceMoveEase = Ease.Linear;

    /// <summary>If true, jumps have a shape and easing of their own. Otherwise they have those of walks.</summary>
    public bool needDiffMove;

    /// <summary>If true, the enemies in SummonEnemyTypes come out of this one when it dies.</summary>
    public bool IsDeathSummon;

    /// <summary>
    /// The enemies that come out of this one when it dies, if IsDeathSummon is true. Where there is no ground, each is replaced
    /// by a flying bug.
    /// </summary>
    public EnemyType[] SummonEnemyTypes = [];
}
