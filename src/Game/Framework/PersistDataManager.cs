namespace Vorlane;

/// <summary>Where data is stored: in memory (cache), in a file (local), or on a server (remote), which isn't implemented.</summary>
public enum DataLocation { cache, local, remote }

/// <summary>Base class for data that PersistDataManager stores under a tag.</summary>
public abstract class BaseSerializableData
{
    /// <summary>The tag under which the data was stored last.</summary>
    public string dataTag = "";
}

/// <summary>
/// Stores records under tags, in memory or in files of the data folder. Only records of the type LevelProgressData can be loaded
/// from files. The player's save isn't stored here but by UserDataManager.
/// </summary>
public sealed class PersistDataManager
{
    const string CacheFile = "cache";

    /// <summary>The types of records that can be loaded from files.</summary>
    static readonly Dictionary<string, Type> kinds = new[] { typeof(LevelProgressData) }.ToDictionary(static kind => kind.Name);

    Dictionary<string, BaseSerializableData> cache = [];

    /// <summary>If true, files contain only JSON, for other programs. Such files can't be loaded again.</summary>
    public bool useJson;

    /// <summary>The only instance.</summary>
    public static PersistDataManager instance => App.Current.Shared<PersistDataManager>();

    static Storage storage => App.Current.Platform.Storage;
    static string fileOf(string tag) => FileHelper.ToSafeFileName(tag) + ".bytes";

    /// <summary>
    /// Stores data under a tag, and replaces older data with this tag. location: cache keeps the object itself, not a copy, in
    /// memory. local writes the data to a file. remote stores nothing and logs an error.
    /// </summary>
    public void save(string tag, BaseSerializableData data, DataLocation location)
    {
        data.dataTag = tag;
        if (location == DataLocation.cache) cache[tag] = data;
        else if (location == DataLocation.local) storage.Write(fileOf(tag), useJson ? SaveJson.Write(data) : write(data));
        else ZLog.error("not yet");
    }

    /// <summary>
    /// Returns the data with this tag, or null if there is none at this location. From a file, also returns null if the file is
    /// damaged or contains another type than LevelProgressData.
    /// </summary>
    public BaseSerializableData? load(string tag, DataLocation location)
    {
        if (location == DataLocation.remote) ZLog.error("not yet");
        if (location == DataLocation.local)
        {
            if (storage.Read(fileOf(tag)) is { } text) return read(text);
            ZLog.warn("TODO: file miss, read from net");
        }
        if (location != DataLocation.cache) return null;
        if (cache.TryGetValue(tag, out var data)) return data;
        ZLog.warn("TODO: cache miss, read from file");
        return null;
    }

    /// <summary>
    /// Moves all data from memory to one file, which loadCacheFrom reads. Pass DataLocation.local: with any other location,
    /// nothing happens.
    /// </summary>
    public void saveCacheTo(DataLocation location)
    {
        if (location == DataLocation.remote) ZLog.error("not yet");
        if (location != DataLocation.local) return;
        storage.Write(fileOf(CacheFile), string.Join('\n', cache.Values.Select(write)));
        cache = [];
    }

    /// <summary>Replaces all data in memory by what saveCacheTo has written. Does nothing if there is no file.</summary>
    public void loadCacheFrom()
    {
        if (storage.Read(fileOf(CacheFile)) is not { } text) return;
        cache = text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(read).OfType<BaseSerializableData>()
            .ToDictionary(static data => data.dataTag);
    }

    static string write(BaseSerializableData data) => $"{data.GetType().Name} {SaveJson.Write(data)}";

    /// <summary>Returns the record in a line of a file. Null if its type is unknown or the line is damaged.</summary>
    static BaseSerializableData? read(string line)
    {
        if (line.Split(' ', 2) is not [var kind, var json] || !kinds.TryGetValue(kind, out var type)) return null;
        try
        {
            return (BaseSerializableData)SaveJson.Read(json, type);
        }
        catch (InvalidDataException fault)
        {
            ZLog.error(fault.Message);
            return null;
        }
    }
}
