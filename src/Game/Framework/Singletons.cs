namespace Vorlane;

/// An actor was taken down twice, or a hero's skill set up twice: its life cycle is broken.
public sealed class InitException(string msg) : Exception(msg);

/// A manager that lives for the whole run: found in the scene or made when first asked for, and never made again once destroyed.
public abstract class ApplicationSingleton<T> : Component where T : ApplicationSingleton<T>, new()
{
    static Holder held => App.Current.Shared<Holder>();

    public static T Instance => held.Get()!;

    /// To act only on a manager that is there, without making one.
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

/// A manager that is placed in its scene and goes with it.
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    static Holder held => App.Current.Shared<Holder>();

    public static T Instance => held.Get()!;

    /// Whether the loaded scene's manager has been asked for and is still there.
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
