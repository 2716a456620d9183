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
    /// maxHealth: the health of a new enemy, which later scenes multiply by a factor. bodyHurtDamage: the damage that the enemy's
    /// body causes to others who touch it.
    /// </summary>
    public int maxHealth = DEFAULT_HEALTH, bodyHurtDamage;

    /// <summary>
    /// If true, the enemy has balance, a second meter that recovers by itself. Only useful for practice dummies: they lose
    /// balance by hits, and break when none is left. Hits never take balance from other enemies.
    /// </summary>
    public bool useResilience = DEFAULT_USE_RESILIENCE;

    /// <summary>The maximum of the enemy's balance, a second meter beside its health, in points.</summary>
    public int maxResilience = DEFAULT_RESILIENCE;

    /// <summary>How many points the enemy's balance, a second meter beside its health, recovers per second.</summary>
    public float autoRecoverySpeed = DEFAULT_AUTORECOVERY_SPEED;

    /// <summary>
    /// attackRange: the distance from which the enemy attacks. stepRange: its longest step towards the target. Both in world
    /// units.
    /// </summary>
    public float attackRange = 2, stepRange = 10;

    /// <summary>Whether masureParam is the duration of a step or its speed. (Misspelt: "measure".)</summary>
    public PureMoveAbility.stepMeasure stepmasure;

    /// <summary>
    /// The pace of the enemy's steps: seconds per step if stepmasure is duration, world units per second if it is speed.
    /// (Misspelt: "measure".)
    /// </summary>
    public float masureParam = DEFAULT_MOVE_SPEED;

    /// <summary>moveMethod: whether walks are straight or curved. spaceMoveMethod: the same for jumps, only used if needDiffMove is true.</summary>
    public PureMoveAbility.moveMethod moveMethod, spaceMoveMethod;

    /// <summary>
    /// moveSplitPointOffsets: the curve of walks. spaceMoveSplitPointOffsets: the curve of jumps. The values are heights above
    /// the straight line, in world units, at evenly spaced points.
    /// </summary>
    public float[] moveSplitPointOffsets = [], spaceMoveSplitPointOffsets = [];

    /// <summary>moveEase: the easing of walks. spaceMoveEase: the easing of jumps. If needDiffMove is false, jumps use moveEase, too.</summary>
    public Ease moveEase = Ease.Linear, spaceMoveEase = Ease.Linear;

    /// <summary>If true, jumps have a shape and easing of their own. Otherwise they have those of walks.</summary>
    public bool needDiffMove;

    /// <summary>If true, the enemies in SummonEnemyTypes come out of this one when it dies.</summary>
    public bool IsDeathSummon;

    /// <summary>
    /// The enemies that come out of this one when it dies, one for each entry. Only used if IsDeathSummon is true. Where there is
    /// no ground, each is replaced by a flying bug.
    /// </summary>
    public EnemyType[] SummonEnemyTypes = [];
}
