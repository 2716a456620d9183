using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorlane.Tests;

public class NativeModuleTests
{
    static class StandIn
    {
        [UnmanagedCallersOnly]
        static nint joinAll(nint text, int number, int flag, long large, nint nothing, int a, int b, nint c, int d, nint e,
            nint f, nint g, nint last) =>
            NativeText.Allocate($"{NativeText.Read(text)} {number} {flag} {large} {nothing} {a + b + c + d + e + f + g} {NativeText.Read(last)}");

        [UnmanagedCallersOnly] static int refuse(nint text) => 0;
        static int notForOthers() => 1;
    }

    readonly NativeModule module = new("no such library", typeof(StandIn));

    [Fact]
    public void NativeCallPassesArgumentsAndResultsUnchanged()
    {
        string? none = null;
        Assert.Equal("剑 é -2 1 9000000000 0 28 last",
            module.Call("joinAll", "剑 é", -2, true, 9_000_000_000, none, 1, 2, 3, 4, 5, 6, 7, "last").ReadAndFreeText());
        Assert.False(module.Call("refuse", "").IsTrue);
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("notForOthers")]
    public void EveryCallOfAMissingNativeFunctionThrows(string entry)
    {
        for (int i = 0; i < 2; i++)
            Assert.Equal($"Unable to find method for p/invoke: '{entry}'", Assert.Throws<NotSupportedException>(() => module.Call(entry)).Message);
    }

    static class Talker
    {
        [ThreadStatic] static nint sender;

        [UnmanagedCallersOnly] static void setSendMessage(nint given) => sender = given;

        public static unsafe void Say(string target, string text)
        {
            var send = (delegate* unmanaged[Cdecl]<nint, nint, nint, void>)sender;
            var outside = new Thread(() =>
            {
                nint[] texts = [NativeText.Allocate(target), NativeText.Allocate("OnWords"), NativeText.Allocate(text)];
                send(texts[0], texts[1], texts[2]);
                foreach (nint given in texts) NativeText.ReadAndFree(given);
            });
            outside.Start();
            outside.Join();
        }
    }

    sealed class Listener : Component, ITextListener
    {
        public readonly List<string> Heard = [];
        public void Receive(string handler, string text) => Heard.Add($"{handler} {text} {Environment.CurrentManagedThreadId}");
    }

    [Fact]
    public void NativeModuleSendsMessagesToObjectsByName()
    {
        using var game = new TestGame();
        _ = new NativeModule("no such library", typeof(Talker));
        var listener = new Listener();
        var ear = game.Add(listener);
        ear.Name = "Ear";
        game.App.Scenes.MakePersistent(ear);
        Talker.Say("Ear", "墨");
        Talker.Say("Nobody", "secret");
        Assert.Empty(listener.Heard);
        game.Frames(1);
        Assert.Equal([$"OnWords 墨 {Environment.CurrentManagedThreadId}"], listener.Heard);
        Assert.DoesNotContain(game.Messages, entry => entry.Text.Contains("secret"));
    }

    [Fact]
    public void RealLibraryReplacesItsStandIn()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var self = Process.GetCurrentProcess();
        string path = self.Modules.Cast<ProcessModule>().First(loaded => loaded.ModuleName.StartsWith("libc.")).FileName;
        var c = new NativeModule(path, typeof(StandIn));
        Assert.Equal("墨", c.Call("strdup", "墨").ReadAndFreeText());
        Assert.Equal(7, c.Call("abs", -7).Int);
        Assert.Throws<NotSupportedException>(() => c.Call("refuse"));
    }
}
