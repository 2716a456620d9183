namespace Vorlane;

/// The twins who fetch the dead as they were at first: each kind of part has a sequence of its own, and both bodies follow it together.
public sealed class OxHeadHorseFaceController : BaseEnemy
{
    public enum ActionType { Idle, Attack }

    public sealed class ActionData
    {
        public ActionType actionType;
        public int actionLevel;
    }

    /// Gone through again and again.
    public sealed class DecisionSequence
    {
        public ActionData[] actionDatas = [];
        int index;

        public void begin() => index = 0;
        public ActionData next() => actionDatas[index++ % actionDatas.Length];
    }

    [Authored] readonly DecisionSequence DanmakuActionSequence = new(), HookActionSequence = new(), SummonerSequence = new();

    readonly HashSet<BaseActor> _weak = [];
    List<OxHeadHorseFace> _OxHeadHorseFaces = [];
    DecisionSequence[] sequences = [];

    public override void init()
    {
        base.init();
        stopLookAt();
        sequences = [DanmakuActionSequence, HookActionSequence, SummonerSequence];
        Array.ForEach(sequences, static sequence => sequence.begin());
        _OxHeadHorseFaces = Object.GetAllBelow<OxHeadHorseFace>();
        RelationGroup[] groups = [new(), new(), new()];
        foreach (var face in _OxHeadHorseFaces) face.join(this, groups);
    }

    public override void unInit()
    {
        foreach (var face in _OxHeadHorseFaces) face.unInit();
        base.unInit();
    }

    public override void onTurn()
    {
        base.onTurn();
        foreach (var face in _OxHeadHorseFaces) face.onTurn();
        for (int kind = 0; kind < sequences.Length; kind++)
        {
            if (!_OxHeadHorseFaces.TrueForAll(face => face.parts[kind].IsInIdle)) continue;
            var step = sequences[kind].next();
            if (step.actionType == ActionType.Idle) continue;
            foreach (var face in _OxHeadHorseFaces) face.parts[kind].OnAttack(step.actionLevel);
        }
    }

    public override void onHurt(int realDamage, HurtPos pos) { }

    public override HashSet<BaseActor> getWeaknessPoint()
    {
        _weak.Clear();
        foreach (var face in _OxHeadHorseFaces)
            foreach (var part in face.parts)
                if (part is { isAlive: true, canBeAimingAt: true }) _weak.Add(part);
        return _weak;
    }

    public void OnPartDeath()
    {
        if (_OxHeadHorseFaces.TrueForAll(static face => Array.TrueForAll(face.parts, static part => !part.hasInit))) dispose();
    }
}
