namespace Vorlane;

/// Makes a level's full-screen effects, and finds them by their kind.
public sealed class ScreenEffectController : SceneSingleton<ScreenEffectController>
{
    public sealed class ScreenEffectSetting
    {
        public Template<ScreenEffect> ScreenEffect = null!;
        public Vector2 SreenPosition;
    }

    /// Made when a level starts.
    [Authored(Main = true)] readonly ScreenEffectSetting[] _DefaultEffectSetting = [];

    /// Made when somebody asks for one.
    [Authored] readonly Template<ScreenEffect>[] _ScreenEffectTemplates = [];

    readonly List<ScreenEffect> screenEffects = [];

    static SceneObject root => GamePlay.instance!.gameUI!.ScreenEffectRoot;

    protected override void Wake()
    {
        foreach (var template in _ScreenEffectTemplates.Concat(_DefaultEffectSetting.Select(static setting => setting.ScreenEffect)))
            App.Current.Stage.Shaders.Expect(template.Sample.Object, isOnPage: true);
    }

    public void Init()
    {
        foreach (var setting in _DefaultEffectSetting)
        {
            var effect = make(setting.ScreenEffect);
            effect.Init();
            effect.Object.LocalPosition = new(setting.SreenPosition, 0);
        }
    }

    /// null for a kind without a template.
    public T? GetEffectInstance<T>() where T : ScreenEffect =>
        screenEffects.OfType<T>().FirstOrDefault()
        ?? (Array.Find(_ScreenEffectTemplates, static template => template.Sample is T) is { } found ? (T)make(found) : null);

    ScreenEffect make(Template<ScreenEffect> template)
    {
        var effect = template.Spawn(root);
        screenEffects.Add(effect);
        return effect;
    }
}
