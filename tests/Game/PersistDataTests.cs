using static Vorlane.DataLocation;

namespace Vorlane.Tests;

public sealed class PersistDataTests : IDisposable
{
    readonly TestGame game = new();
    readonly PersistDataManager store = PersistDataManager.instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void PersistentDataIsReturnedUnderItsTag()
    {
        store.save("one", new LevelProgressData { curlevelIdx = 3, sceneName = "a\nb" }, cache);
        store.save("two", new LevelProgressData { curlevelIdx = 5 }, cache);
        store.saveCacheTo(local);
        Assert.Null(store.load("one", cache));
        store.loadCacheFrom();
        Assert.Equal((3, "a\nb", 5), (Load("one")!.curlevelIdx, Load("one")!.sceneName, Load("two")!.curlevelIdx));
    }

    LevelProgressData? Load(string tag) => (LevelProgressData?)store.load(tag, cache);

    [Fact]
    public void ProgressHelperRestoresTheDataOfItsOwner()
    {
        var owner = new PlayerProgressManager { data = new() { curlevelIdx = 7 } };
        var helper = new LevelProgressDataHelper(owner, "../progress");
        Assert.False(helper.loadData());
        helper.saveData();
        owner.data = new();
        Assert.True(helper.loadData());
        Assert.Equal(7, owner.data.curlevelIdx);
    }

    // Only known kinds of records are read, whatever a file says.
    [Theory]
    [InlineData("System.Object {}")]
    [InlineData("LevelProgressData {\"curlevelIdx\":")]
    [InlineData("")]
    public void InvalidPersistentDataReadsAsNull(string text)
    {
        game.App.Platform.Storage.Write("odd.bytes", text);
        Assert.Null(store.load("odd", local));
    }
}
