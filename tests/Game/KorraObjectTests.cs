using Korra;
using Korra.Local;

namespace Vorlane.Tests;

/// <summary>Tests that answers of the game service reach the object and the method that they name, on the main thread.</summary>
public sealed class KorraObjectTests
{
    sealed class Listener : VennaObject
    {
        public readonly List<(string What, int Thread)> Heard = [];

        public Listener() : base(acceptFrameUpdate: true) { }

        void OnAnswer(byte[] data) => Heard.Add((Convert.ToHexString(data), Environment.CurrentManagedThreadId));
        void OnNumber(int number) => Heard.Add(("number", number));
        void OnWide(object anything) => Heard.Add(("wide", 0));
        void OnResult(Result result, byte[] data) => Heard.Add(($"{result.ErrorCode} {data.Length}", 0));
        void OnFault(byte[] data) => throw new InvalidOperationException("What is this?");
        protected override void OnTimeOut() => Heard.Add(("time", 0));
    }

    [Fact]
    public void GameServiceResultWithoutDataIsNoSuccess()
    {
        using var game = new TestGame();
        var listener = new Listener();
        nint name = NativeText.Allocate("OnResult"), letters = NativeText.Allocate("\x01\x01\x01\x03");
        VennaObjectManager.Instance.onSendResultStructBuffer(listener.ObjectId, name, 0, 4, letters, 2);
        VennaObjectManager.Instance.onSendResultStructBuffer(listener.ObjectId, name, letters, 4, letters, 2);
        Assert.Equal([($"{0x01010103} 2", 0)], listener.Heard);
        NativeText.ReadAndFree(name);
        NativeText.ReadAndFree(letters);
    }

    [Fact]
    public void GameServiceAnswersArriveOnTheMainThread()
    {
        using var game = new TestGame();
        var listener = new Listener { UpdateTimeLeft = 1 / 30f };
        var answer = new VoteItem { vote_id = 1, count = 2 };
        foreach (string name in (string[])["OnAnswer", "onAnswer", "OnNumber", "OnWide", "OnFault"])
            KorraService.SendResponse<Listener>(name, answer);
        Assert.Equal(1, game.TakeErrors());

        var outside = new Thread(() => game.App.RunAsCurrent(() =>
        {
            KorraService.SendResponse<Listener>("OnAnswer", answer);
            return true;
        }));
        outside.Start();
        outside.Join();
        int here = Environment.CurrentManagedThreadId;
        Assert.Equal([("0000000100000002", here)], listener.Heard);
        game.Frames(5);
        Assert.Equal([("0000000100000002", here), ("0000000100000002", here), ("time", 0)], listener.Heard);

        listener.Destroy();
        game.Frames(1);
        KorraService.SendResponse<Listener>("OnAnswer", answer);
        Assert.Equal(3, listener.Heard.Count);
    }
}
