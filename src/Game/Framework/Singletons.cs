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

    /// <summary>True from the first read of Instance until the manager is destroyed. Unlike Instance, never creates the manager.</summary>
    public static bool Valid => held.Instance.Exists();

    /// <summary>
    /// Removes this component, with a warning in the log, if there is already another manager of this type. Overrides must call
    /// the base method.
    /// </summary>
    protected override void Wake()
    {
        if (!held.Instance.Exists() || held.Instance == this) return;
        App.Current.Journal.Warn(StringHelper.Format("ApplicationSingleton[{0}] 不能同时存在两个", Object.Name));
        Destroy();
    }

    /// <summary>Remembers that the manager was destroyed, so that it isn't created again. Overrides must call the base method.</summary>
    protected override void OnDestroyed()
    {
        if (held.Instance == this) (held.Instance, held.IsDestroyed) = (null, true);
    }

    /// <summary>Keeps the only manager of one type.</summary>
    sealed class Holder
    {
        /// <summary>The manager. Null before the first access and after its end.</summary>
        public T? Instance;

        /// <summary>True once the manager was destroyed. It is then never created again.</summary>
        public bool IsDestroyed;

        /// <summary>Returns the manager. The first call finds it in the scene, or creates it. Null once the manager was destroyed.</summary>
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

/// <summary>
/// Base class for managers that are part of a scene's content and end with it. Unlike an ApplicationSingleton, none is created
/// automatically.
/// </summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    static Holder held => App.Current.Shared<Holder>();

    /// <summary>The manager of the loaded scene. If there is none, an error is logged and the result is null.</summary>
    public static T Instance => held.Get()!;

    /// <summary>True once Instance has found the manager. Valid itself doesn't search for it.</summary>
    public static bool Valid => held.Instance.Exists();

    /// <summary>Forgets the manager, so that Instance finds the one of the next scene. Overrides must call the base method.</summary>
    protected override void OnDestroyed() => held.Instance = null;

    /// <summary>Keeps the manager of the loaded scene.</summary>
    sealed class Holder
    {
        /// <summary>The manager that was found last. Null until the first search, and again once the manager was destroyed.</summary>
        public T? Instance;

        /// <summary>Returns the manager of the loaded scene, or null with an error in the log.</summary>
        public T? Get()
        {
            if (!Instance.Exists()) Instance = App.Current.Scenes.Find<T>();
            if (Instance is null) App.Current.Journal.Error(StringHelper.Format("当前场景中找不到{0}！", typeof(T).Name));
            return Instance;
        }
    }
}
