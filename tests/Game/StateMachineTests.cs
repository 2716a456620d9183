namespace Vorlane.Tests;

public sealed class StateMachineTests : IDisposable
{
    readonly TestGame game = new();
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    sealed class Plain(List<string> calls, string name, Action? onUpdate = null, Action? onExit = null) : BaseState<string, int>
    {
        public override void enter(string owner, object? param) => calls.Add($"{name} enter");
        public override void exit(string owner) { calls.Add($"{name} exit"); onExit?.Invoke(); }
        public override void update(string owner) { calls.Add($"{name} update"); onUpdate?.Invoke(); }
        public override object? onMessage(string owner, int innerMsg) => name;
    }

    sealed class Working(List<string> calls) : BaseState<Component, int>
    {
        public override void update(Component owner) => calls.Add("update");
    }

    sealed class Outer(Action? onExit = null) : BaseState<string, int, CommonEvent>
    {
        public override void exit(string owner) => onExit?.Invoke();
    }

    sealed class Last : BaseState<string, int, CommonEvent>;

    [Fact]
    public void StoppingAStateMachineDuringItsUpdateDisturbsNoOther()
    {
        FSM<string, int>? first = null;
        first = FSMManager.instance.createFSM("owner", new Plain(calls, "a", () => first!.stop()), new Plain(calls, "global"));
        var second = FSMManager.instance.createFSM("owner", new Plain(calls, "b", StartThird), null);
        first.start();
        second.start();
        calls.Clear();
        game.Frames(1);
        Assert.Equal(["a update", "a exit", "global update", "b update", "c enter", "c update"], calls);
        Assert.Equal(2, FSMManager.instance.allFSM.Count);

        void StartThird()
        {
            if (FSMManager.instance.allFSM.Count < 2) FSMManager.instance.createFSM("owner", new Plain(calls, "c"), null).start();
        }
    }

    [Fact]
    public void CurrentStateDuringExitDependsOnTheKindOfStateMachine()
    {
        bool oldIsCurrent = false, newIsCurrent = false;
        FSM<string, int>? plain = null;
        plain = FSMManager.instance.createFSM("owner", new Plain(calls, "a", onExit: () => oldIsCurrent = plain!.isInState<Plain>()), null);
        plain.start();
        plain.changeState(new Plain(calls, "b"));
        Assert.True(oldIsCurrent);

        FSM<string, int, CommonEvent>? outer = null;
        outer = FSMManager.instance.createFSM("owner", new Outer(() => newIsCurrent = outer!.isInState<Last>()), null);
        outer.start();
        outer.changeState(new Last());
        Assert.True(newIsCurrent);
    }

    [Fact]
    public void BothStatesReceiveAMessageAndTheSenderChoosesTheAnswer()
    {
        var machine = FSMManager.instance.createFSM("owner", new Plain(calls, "a"), new Plain(calls, "global"));
        Assert.Null(machine.onMessage(1));
        machine.start();
        Assert.Equal(("a", "global"), (machine.onMessage(1), machine.onMessage(1, retFromGlobal: true)));
        machine.pause();
        machine.stop();
        Assert.Single(FSMManager.instance.allFSM);
        FSMManager.instance.ClearAllFSM();
        Assert.Equal(["a enter"], calls);
    }

    // A level runs on until the screen is covered, and may create state machines after all have been removed.
    [Fact]
    public void StateMachineStopsUpdatingWhenItsOwnerIsDestroyed()
    {
        var owner = new Tag();
        game.Add(owner);
        FSMManager.instance.createFSM<Component, int>(owner, new Working(calls), null).start();
        game.Frames(1);
        owner.Object.Destroy();
        game.Frames(3);
        Assert.Equal(["update", "update"], calls); // the owner is destroyed at the end of the second frame
    }

    sealed class Tag : Component;
}
