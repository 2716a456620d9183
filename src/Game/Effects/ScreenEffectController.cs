namespace Vorlane;

/// <summary>Creates the full-screen effects of a level and finds them by type.</summary>
public sealed class ScreenEffectController : SceneSingleton<ScreenEffectController>
{
    /// <summary>The prefab of an effect and its position on the screen.</summary>
    public sealed class ScreenEffectSetting
    {
        /// <summary>The prefab of the effect.</summary>
        public Prefab<ScreenEffect> ScreenEffect = null!;

        /// <summary>
        /// Where the effect is placed, relative to the parent of all screen effects, in units of the interface: a 16:9 screen is
        /// 1080 units high. (Misspelt: "Screen".)
        /// </summary>
        public Vector2 SreenPosition;
    }

    /// <summary>Effects that are created when the level starts.</summary>
    [Authored(Main = true)] readonly ScreenEffectSetting[] _DefaultEffectSetting = [];

    /// <summary>Effects that are created when they are first asked for.</summary>
    [Authored] readonly Prefab<ScreenEffect>[] _ScreenEffectTemplates = [];

    readonly List<ScreenEffect> screenEffects = [];

    static SceneObject root => GamePlay.instance!.gameUI!.ScreenEffectRoot;

    /// <summary>Registers the shaders of all effects, so that they are compiled while the level loads.</summary>
    protected override void Wake()
    {
        foreach (var prefab in _ScreenEffectTemplates.Concat(_DefaultEffectSetting.Select(static setting => setting.ScreenEffect)))
            App.Current.Graphics.ShaderWarmup.Add(prefab.Sample.Object, isInInterface: true);
    }

    /// <summary>Creates and initializes the effects that exist from the start of the level.</summary>
    public void Init()
    {
        foreach (var setting in _DefaultEffectSetting)
        {
            var effect = make(setting.ScreenEffect);
            effect.Init();
            effect.Object.LocalPosition = new(setting.SreenPosition, 0);
        }
    }

    /// <summary>Returns the effect of this type, which is created at the first call. Null if the level has no prefab of this type.</summary>
    public T? GetEffectInstance<T>() where T : ScreenEffect =>
        screenEffects.OfType<T>().FirstOrDefault()
        ?? (Array.Find(_ScreenEffectTemplates, static prefab => prefab.Sample is T) is { } found ? (T)make(found) : null);

    ScreenEffect make(Prefab<ScreenEffect> prefab)
    {
        var effect = prefab.Spawn(root);
        screenEffects.Add(effect);
        return effect;
    }
}
