namespace Vorlane;

/// <summary>
/// Controls two twin bosses, in their older version, which only the Old… scenes use. For each kind of part, such as the lanterns,
/// there is a sequence of actions that both twins follow together.
/// </summary>
public sealed class OxHeadHorseFaceController : BossOfParts
{
    /// <summary>What a part does on a beat: nothing, or an attack.</summary>
    public enum ActionType { Idle, Attack }

    /// <summary>An order for one kind of part, such as the lanterns of both twins: whether they attack, and at which level.</summary>
    public sealed class ActionData
    {
        /// <summary>What the two parts do: Idle for nothing, or Attack.</summary>
        public ActionType actionType;

        /// <summary>Level of the attack, from 0.</summary>
        public int actionLevel;
    }

    /// <summary>Actions for one kind of part. After the last one, the first follows.</summary>
    public sealed class DecisionSequence : DataAsset
    {
        /// <summary>The actions, in their order. The next one is taken on a beat on which all parts of this kind are idle.</summary>
        public ActionData[] actionDatas = [];
    }

    [Authored] readonly DecisionSequence DanmakuActionSequence = new(), HookActionSequence = new(), SummonerSequence = new();

    // Log messages for each kind of part. Null: no message.
    static readonly string?[] reports = ["_DanmakuCurrentIndex:{0} type {1}", null, "_SummonCurrentIndex:{0} type: {1}"];

    List<OxHeadHorseFace> oxHeadHorseFaces = [];
    BaseEnemy[] limbs = [];
    DecisionSequence[] sequences = [];
    int[] actionIndices = []; // the next action in each sequence

    /// <summary>All parts of both twins, including defeated ones.</summary>
    public override BaseEnemy[] parts => limbs;

    /// <summary>Puts both twins into play, with all their parts.</summary>
    public override void init()
    {
        base.init();
        sequences = [DanmakuActionSequence, HookActionSequence, SummonerSequence];
        actionIndices = new int[sequences.Length];
        oxHeadHorseFaces = Object.GetAllInChildren<OxHeadHorseFace>();
        RelationGroup[] groups = [new(), new(), new()];
        foreach (var face in oxHeadHorseFaces) face.join(this, groups);
        limbs = [.. oxHeadHorseFaces.SelectMany(static face => face.parts)];
    }

    /// <summary>Takes both twins out of play.</summary>
    public override void unInit()
    {
        foreach (var face in oxHeadHorseFaces) face.unInit();
        base.unInit();
    }

    /// <summary>
    /// Called on each beat, the moment at which all enemies act. Lets both twins act. Their parts get new orders in pairs
    /// (lanterns, hooks, faces on the bellies), once both parts of a pair are idle.
    /// </summary>
    public override void onTurn()
    {
        base.onTurn();
        foreach (var face in oxHeadHorseFaces) face.onTurn();
        for (int kind = 0; kind < sequences.Length; kind++)
        {
            if (!oxHeadHorseFaces.TrueForAll(face => face.parts[kind].IsInIdle)) continue;
            var steps = sequences[kind].actionDatas;
            int index = actionIndices[kind]++;
            var step = steps[index % steps.Length];
            if (reports[kind] is { } report) ZLog.LogFormat(report, index, step.actionType);
            if (step.actionType == ActionType.Idle) continue;
            foreach (var face in oxHeadHorseFaces) face.SelectAttackType(kind, step.actionLevel);
        }
    }

    /// <summary>Called when a part is lost. When no part is left, both twins die.</summary>
    public void OnPartDeath()
    {
        if (!Array.TrueForAll(limbs, static part => !part.hasInit)) return;
        foreach (var face in oxHeadHorseFaces) Remains.Leave(face.Body);
        dispose();
    }
}
