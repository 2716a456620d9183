namespace Vorlane;

/// <summary>Thrown when an actor is released twice or a skill is initialised twice.</summary>
public sealed class InitException(string msg) : Exception(msg);

/// <summary>
/// Base class for managers that live as long as the app. The first access finds the manager in the scene or
/// creates it. Once destroyed, it isn't created again.
/// </summary>
public abstract class ApplicationSingleton<T> : Component where T : ApplicationSingleton<T>, new()
{
    static Holder held => App.Current.Shared<Holder>();

    /// <summary>The manager, which is created if necessary. Null once it was destroyed, with a warning in the log.</summary>
    public static T Instance => held.Get()!;

    /// <summary>True if the manager exists. Doesn't create one, unlike Instance.</summary>
    public static bool Valid => held.Instance.Exists();

    protected override void Wake()
    {
        if (!held.Instance.Exists() || held.Instance == this) return;
        App.Current.Journal.Warn(StringHelper.Format("ApplicationSingleton[{0}] 不能同时存在两个", Object.Name));
        Destroy();
    }

    protected override void OnDestroyed()
    {
        if (held.Instance == this) (held.Instance, held.IsDestroyed) = (null, true);
    }

    sealed class Holder
    {
        public T? Instance;
        public bool IsDestroyed;

        public T? Get()
        {
            if (Instance is null && !IsDestroyed)
            {
                var scenes = App.Current.Scenes;
                Instance = scenes.Find<T>();
                if (Instance is null)
                {
                    var home = new SceneObject(typeof(T).Name);
                    Instance = home.Add<T>();
                    scenes.MakePersistent(home);
                }
                else scenes.MakePersistent(Instance.Object);
            }
            if (!Instance.Exists()) App.Current.Journal.Warn(typeof(T).Name + "未创建实例！");
            return Instance;
        }
    }
}

/// <summary>Base class for managers that are placed in a scene and destroyed with it.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    static Holder held => App.Current.Shared<Holder>();

    /// <summary>The manager of the loaded scene. If there is none, an error is logged and the result is null.</summary>
    public static T Instance => held.Get()!;

    /// <summary>True if the manager of the loaded scene exists and Instance was read before.</summary>
    public static bool Valid => held.Instance.Exists();

    protected override void OnDestroyed() => held.Instance = null;

    sealed class Holder
    {
        public T? Instance;

        public T? Get()
        {
            if (!Instance.Exists()) Instance = App.Current.Scenes.Find<T>();
            if (Instance is null) App.Current.Journal.Error(StringHelper.Format("当前场景中找不到{0}！", typeof(T).Name));
            return Instance;
        }
    }
}
