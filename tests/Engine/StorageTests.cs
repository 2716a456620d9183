namespace Vorlane.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    Preferences Open(Journal? journal = null) => new(new Storage(folder), journal ?? new Journal());

    [Fact]
    public void PreferencesOutlastTheRun()
    {
        var storage = new Storage(folder);
        var first = new Preferences(storage, new Journal());
        first.Set("name", "墨");
        first.Set("times", 3);
        first.Set("volume", .25f);
        first.SaveChanges();
        storage.Finish();

        var second = Open();
        Assert.Equal(("墨", 3, .25f, 7), (second.GetText("name"), second.GetInt("times"), second.GetFloat("volume"), second.GetInt("missing", 7)));
    }

    [Fact]
    public void PreferencesThatTheDiskRefusesAreNamedOnce()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Preferences.json.new")); // in the way
        var (storage, journal, errors) = (new Storage(folder), new Journal(), new List<string>());
        journal.Written += entry => errors.Add(entry.Text);
        var preferences = new Preferences(storage, journal);
        preferences.Set("times", 3);
        for (int frame = 0; frame < 3; frame++)
        {
            preferences.SaveChanges();
            storage.Finish();
        }
        Assert.Single(errors);
    }

    [Fact]
    public void DamagedPreferencesAreNamedKeptAsideAndBeginAnew()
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
    public void AnInterruptedWriteLeavesTheOldFile()
    {
        var storage = new Storage(folder);
        storage.Write("save", "old");
        File.WriteAllText(Path.Combine(folder, "save.new"), "ha"); // a run that ended while it wrote
        Assert.Equal("old", storage.Read("save"));
        storage.Write("save", "new");
        Assert.Equal("new", storage.Read("save"));
    }

    /// The last one counts, also after one that the disk has not taken.
    [Fact]
    public void WhatIsWrittenLaterIsThereForWhoeverAsks()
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
        storage.Finish();
        Assert.Equal("21", storage.Read("save"));
    }

    /// Else a damaged save might take all memory, and the game would never get to its title.
    [Fact]
    public void AFileOfAnEndlessSizeIsOneThatCannotBeRead()
    {
        using (var file = File.Create(Path.Combine(folder, "save"))) file.SetLength(65 << 20);
        Assert.Throws<IOException>(() => new Storage(folder).Read("save"));
    }

    [Fact]
    public void AFolderIsForOneGameAtATime()
    {
        Assert.True(FolderLock.TryLock(folder, out var first));
        Assert.False(FolderLock.TryLock(folder, out _));
        first!.Dispose();
        Assert.True(FolderLock.TryLock(folder, out var next)); // though the file still lies there
        next!.Dispose();
        Assert.True(FolderLock.TryLock(Path.Combine(folder, "Running", "no folder"), out _)); // nothing can be written there
    }

    /// As it is typed after --data. Names may begin with the folder itself.
    [Fact]
    public void AFolderMayBeNamedFromWhereTheGameWasStarted()
    {
        string home = Path.GetRandomFileName();
        var storage = new Storage(home);
        storage.Write(Path.Combine(storage.Folder!, "note"), "here");
        bool isThere = File.Exists(Path.Combine(home, "note"));
        Directory.Delete(home, true);
        Assert.True(isThere);
    }
}
