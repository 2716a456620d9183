/*
 * Sends uploads and data events through IQuillet and checks what reaches the observer and the data
 * folder. Cloud plays the native module in managed code: an upload puts a JSON result into its
 * queue, polling by QuilletOberverManager fetches it, and the observer that was passed along hears
 * it. As this happens after the upload has returned, tests wait for Observer.Next and for the end
 * of polling. Without a module, uploads are stored as files instead.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Wenro;

namespace Vorlane.Tests;

public sealed unsafe class DataReportTests : IDisposable
{
    /// <summary>Stands in for the native cloud module, and accepts every file but "refused".</summary>
    static class Cloud
    {
        /// <summary>
        /// The queue is static because the methods below must be, and concurrent because uploading
        /// and polling need not happen on the same thread.
        /// </summary>
        public static readonly ConcurrentQueue<string> Results = [];

        /// <summary>
        /// Methods with this attribute can be called through native function pointers alone, and
        /// take no managed types. Strings therefore arrive as pointers to text.
        /// </summary>
        [UnmanagedCallersOnly]
        static int wenro_upload_binary_to_cloud(int source, nint name, nint file, nint data, long length)
        {
            var (happening, path) = (NativeText.Read(name), NativeText.Read(file));
            // A refused file puts nothing into the queue, so polling will never find a result for
            // it.
            if (path == "refused") return 5;
            // The length that arrived is returned as the result, which lets the test see how many
            // bytes were really passed.
            Results.Enqueue(
                $$"""{"wenro_srcID":{{source}},"wenro_eventName":"{{happening}}","wenro_fileName":"{{path}}","wenro_result":{{length}}}""");
            return 0;
        }

        [UnmanagedCallersOnly]
        static nint wenro_get_upload_file_result()
        {
            // A null pointer means that no result is waiting.
            if (!Results.TryDequeue(out string? text)) return 0;
            // The record is a 4-byte length followed directly by the pointer to the text, without
            // padding: 12 bytes in a 64-bit process. The length counts UTF-8 bytes, so "剑" counts
            // as 3.
            byte* record = (byte*)NativeMemory.Alloc(4 + (nuint)sizeof(nint));
            *(int*)record = System.Text.Encoding.UTF8.GetByteCount(text);
            *(nint*)(record + 4) = NativeText.Allocate(text);
            return (nint)record;
        }

        [UnmanagedCallersOnly]
        static void wenro_free_upload_file_result(nint record)
        {
            // The text is an allocation of its own, and its address is in the record. It has to be
            // freed before the record is.
            NativeText.ReadAndFree(*(nint*)(record + 4));
            NativeMemory.Free((void*)record);
        }
    }

    sealed class Observer : IQuilletObserver
    {
        public readonly BlockingCollection<(int, string, string, int)> Heard = [];
        public void OnFileNotify(int srcID, string eventName, string fileName, int result) => Heard.Add((srcID, eventName, fileName, result));
        /// <summary>
        /// If nothing is heard within a minute, the result is an empty tuple, so the comparison
        /// fails and the test does not hang.
        /// </summary>
        public (int, string, string, int) Next() => Heard.TryTake(out var heard, 60_000) ? heard : default;
    }

    readonly string data = Directory.CreateTempSubdirectory("vorlane").FullName;
    readonly TestGame game;

    public DataReportTests() => game = new TestGame(new Platform { Storage = new Storage(data) });

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(data, true);
    }

    [Fact]
    public void UploadReportsItsResultToTheObserverOnce()
    {
        game.App.Shared<Quillet.ModuleHolder>().Module = new NativeModule("no such library", typeof(Cloud));
        var (client, waiting, observer) = (IQuillet.Instance, QuilletOberverManager.GetInstance(), new Observer());
        waiting.PollInterval = TimeSpan.FromMilliseconds(1);
        // The second round shows that polling starts again after it has stopped for lack of
        // waiting uploads.
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal(0, client.UploadBinaryToCloud(7, "replay", "剑.rec", new byte[3], 99, observer));
            Assert.Equal((7, "replay", "剑.rec", 3), observer.Next()); // the length is limited to the data there is
            Assert.True(SpinWait.SpinUntil(() => !waiting.IsRunning, 60_000));
        }
        Assert.Equal(-1, client.UploadBinaryToCloud(7, "replay", "refused", new byte[3], 3, observer));
        // The caller gets -1, while the observer is told the module's own code, 5.
        Assert.Equal((7, "replay", "refused", 5), observer.Next());
        // A source of 0 and a missing file are turned down without a word to the observer, whose
        // queue must be empty below.
        Assert.Equal(-1, client.UploadBinaryToCloud(0, "replay", "x", new byte[3], 3, observer));
        Assert.Equal(-1, client.UploadFileToCloud(7, "replay", "x", Path.Combine(data, "missing"), observer));
        // The observer of the refused file has already been told, so nobody is left to notify.
        Assert.Equal(-1, waiting.NotifyUploadResult(7, "replay", "refused", 5));
        Assert.Empty(observer.Heard);
        // A result that is no JSON is logged as one error.
        waiting.PostNotifyUploadResult("torn");
        Assert.Equal(1, game.TakeErrors());
    }

    [Fact]
    public void UploadIsKeptInTheDataFolderWithoutACloud()
    {
        var (waiting, observer) = (QuilletOberverManager.GetInstance(), new Observer());
        waiting.PollInterval = TimeSpan.FromMilliseconds(1);
        // The name would lead out of the folder if it were used as a path. The file must still lie
        // in Cloud/Uploads, while the observer hears the name unchanged. Two of the three bytes
        // are kept, as the length says.
        Assert.Equal(0, IQuillet.Instance.UploadBinaryToCloud(7, "replay", "../剑", [1, 2, 3], 2, observer));
        Assert.Equal((7, "replay", "../剑", 0), observer.Next());
        Assert.Equal([1, 2], File.ReadAllBytes(Assert.Single(Directory.GetFiles(data + "/Cloud/Uploads"))));
        Assert.True(SpinWait.SpinUntil(() => !waiting.IsRunning, 60_000));
    }

    [Fact]
    public void DataEventsAreReportedWithoutSecrets()
    {
        var client = IQuillet.Instance;
        client.ReportEvent(1, "Rest", new(new() { ["fire"] = "2", ["openid"] = "somebody" }));
        client.ReportBinary(2, "Replay", new byte[3], 99);
        // An event without values is written as "{}", but a null value or missing parameters give
        // -1 and leave no line.
        Assert.Equal((0, -1, -1), (client.RealTimeReportEvent(3, "Empty", new([]), false),
            client.RealTimeReportEvent(4, "Broken", new(new() { ["key"] = null! }), false), client.RealTimeReportEvent(5, "None", null, false)));
        string[] lines = File.ReadAllLines(Path.Combine(data, "Sdk", "Reports.txt"));
        // The first 24 characters of each line are skipped. The value of "openid" has been
        // emptied, while its key remains.
        Assert.Equal(["""1 Rest {"fire":"2","openid":""}""", "2 Replay 3 bytes", "3 Empty {}"], lines.Select(line => line[24..]));
    }
}
