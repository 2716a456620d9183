namespace Vorlane.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    Preferences Open(Journal? journal = null) => new(new Storage(folder), journal ?? new Journal());

    [Fact]
    public void PreferencesSurviveARestart()
    {
        var storage = new Storage(folder);
        var first = new Preferences(storage, new Journal());
        first.Set("name", "墨");
        first.Set("times", 3);
        first.Set("volume", .25f);
        first.SaveChanges();
        storage.WaitForWrites();

        var second = Open();
        Assert.Equal(("墨", 3, .25f, 7), (second.GetText("name"), second.GetInt("times"), second.GetFloat("volume"), second.GetInt("missing", 7)));
    }

    [Fact]
    public void FailedWriteOfPreferencesIsReportedOnce()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Preferences.json.new")); // keeps the file from being written
        var (storage, journal, errors) = (new Storage(folder), new Journal(), new List<string>());
        journal.Written += entry => errors.Add(entry.Text);
        var preferences = new Preferences(storage, journal);
        preferences.Set("times", 3);
        for (int frame = 0; frame < 3; frame++)
        {
            preferences.SaveChanges();
            storage.WaitForWrites();
        }
        Assert.Single(errors);
    }

    [Fact]
    public void DamagedPreferencesAreReportedBackedUpAndReset()
    {
        var journal = new Journal();
        int errors = 0;
        journal.Written += entry => errors += entry.Severity == Severity.Error ? 1 : 0;
        foreach (string damaged in (string[])["first", "second"])
        {
            File.WriteAllText(Path.Combine(folder, "Preferences.json"), damaged);
            Assert.Equal(0, Open(journal).GetInt("times"));
        }
        Assert.Equal(2, errors);
        Assert.Equal(["first", "second"], Directory.GetFiles(folder).Order().Select(File.ReadAllText));
    }

    [Fact]
    public void InterruptedWriteKeepsTheOldFile()
    {
        var storage = new Storage(folder);
        storage.Write("save", "old");
        File.WriteAllText(Path.Combine(folder, "save.new"), "ha"); // left by a process that ended while it wrote
        Assert.Equal("old", storage.Read("save"));
        storage.Write("save", "new");
        Assert.Equal("new", storage.Read("save"));
    }

    // The latest write counts, even after one that the disk has refused.
    [Fact]
    public void ReadReturnsTheLatestDeferredWrite()
    {
        var storage = new Storage(folder);
        string blocked = Directory.CreateDirectory(Path.Combine(folder, "save.new")).FullName;
        var refused = storage.WriteLater("save", "refused");
        Assert.Null(storage.Read("save"));
        Assert.True(refused.IsFaulted);
        Directory.Delete(blocked);
        for (int i = 0; i < 20; i++) storage.WriteLater("save", $"{i}");
        Assert.Equal("19", storage.Read("save"));
        storage.WriteLater("save", "20");
        storage.Write("save", "21");
        storage.WaitForWrites();
        Assert.Equal("21", storage.Read("save"));
    }

    // Without a limit a damaged save could take all memory, and the game would never reach its title.
    [Fact]
    public void StorageRefusesToReadAnOversizedFile()
    {
        using (var file = File.Create(Path.Combine(folder, "save"))) file.SetLength(65 << 20);
        Assert.Throws<IOException>(() => new Storage(folder).Read("save"));
    }

    [Fact]
    public void DataFolderIsLockedForOneGameAtATime()
    {
        Assert.True(FolderLock.TryLock(folder, out var first));
        Assert.False(FolderLock.TryLock(folder, out _));
        first!.Dispose();
        Assert.True(FolderLock.TryLock(folder, out var next)); // although the lock file is still there
        next!.Dispose();
        Assert.True(FolderLock.TryLock(Path.Combine(folder, "Running", "no folder"), out _)); // a folder that can't be written needs no lock
    }

    // Players may type a relative path after --data. File names that are passed to the storage may begin with that folder.
    [Fact]
    public void DataFolderMayBeRelativeToTheWorkingDirectory()
    {
        string home = Path.GetRandomFileName();
        var storage = new Storage(home);
        storage.Write(Path.Combine(storage.Folder!, "note"), "here");
        bool isThere = File.Exists(Path.Combine(home, "note"));
        Directory.Delete(home, true);
        Assert.True(isThere);
    }
}
