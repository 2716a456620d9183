namespace Vorlane;

/// Where a record is kept. Nothing is kept remotely so far.
public enum DataLocation { cache, local, remote }

/// A record that is kept under a tag.
public abstract class BaseSerializableData
{
    public string dataTag = "";
}

/// Keeps tagged records in memory, or in files of the data folder: a line for each, with its kind before it.
/// The player's save is none of them: UserDataManager has it.
public sealed class PersistDataManager
{
    const string CacheFile = "cache";

    /// What may be read from a file.
    static readonly Dictionary<string, Type> kinds = new[] { typeof(LevelProgressData) }.ToDictionary(static kind => kind.Name);

    Dictionary<string, BaseSerializableData> cache = [];

    /// Files for other programs: the bare record, which is not read back.
    public bool useJson;

    public static PersistDataManager instance => App.Current.Shared<PersistDataManager>();

    static Storage storage => App.Current.Platform.Storage;
    static string fileOf(string tag) => FileHelper.SafeName(tag) + ".bytes";

    public void save(string tag, BaseSerializableData data, DataLocation location)
    {
        data.dataTag = tag;
        if (location == DataLocation.cache) cache[tag] = data;
        else if (location == DataLocation.local) storage.Write(fileOf(tag), useJson ? SaveJson.Write(data) : write(data));
        else ZLog.error("not yet");
    }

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

    /// Memory is empty afterwards.
    public void saveCacheTo(DataLocation location)
    {
        if (location == DataLocation.remote) ZLog.error("not yet");
        if (location != DataLocation.local) return;
        storage.Write(fileOf(CacheFile), string.Join('\n', cache.Values.Select(write)));
        cache = [];
    }

    public void loadCacheFrom()
    {
        if (storage.Read(fileOf(CacheFile)) is not { } text) return;
        cache = text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(read).OfType<BaseSerializableData>()
            .ToDictionary(static data => data.dataTag);
    }

    static string write(BaseSerializableData data) => $"{data.GetType().Name} {SaveJson.Write(data)}";

    /// null for what is none of the known kinds, or damaged.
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
