/*
 * Finds the visible actors anew in each frame while open, keeps one of them chosen, and shows its
 * fields by reflection. GMToolController calls the public Draw, but only while the developer panel
 * is hidden. Draw runs Look first, because the choice and the buttons for browsing rely on a fresh
 * list. A click on - or + goes through Next to the local function change, which writes to the
 * running actor at once.
 */
using System.Globalization;
using System.Reflection;
using static Vorlane.StringConst;

namespace Vorlane;

/// <summary>Lets developers look at the actors on the screen, and change the values that content has given them. Nothing is saved.</summary>
public sealed class Inspector(App app)
{
    const float Width = 560;
    const int IconSize = 110;

    /// <summary>
    /// Fields with these names hold parts of an actor, so only the type of their value is shown,
    /// without buttons.
    /// </summary>
    static readonly string[] parts = [PropertyName.MOVE, PropertyName.COLLIDE, PropertyName.SKIN, PropertyName.HP_BAR, PropertyName.REACT];

    readonly List<BaseActor> seen = [];
    /// <summary>
    /// Reused for each figure, so an image is valid only until the next one is drawn.
    /// </summary>
    readonly RenderTexture likeness = new();
    BaseActor? chosen;

    /// <summary>True while the inspector is open.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>Opens or closes the inspector.</summary>
    public void Toggle() => IsShowing = !IsShowing;

    /// <summary>Draws the inspector with the chosen actor and its values. Does nothing while it is closed.</summary>
    public void Draw()
    {
        if (!IsShowing) return;
        Look();
        // An actor that has left the screen loses the choice to the first visible one, or to null
        // if there is none. Choose needs this: a chosen actor is in the list, so its index isn't
        // -1 and the count isn't 0.
        if (chosen is null || !seen.Contains(chosen)) chosen = seen.FirstOrDefault();
        var gui = app.Tools;
        using (gui.Area(40, 96, Width))
        {
            using (gui.Row())
            {
                if (gui.Button("<")) Choose(-1);
                if (gui.Button(">")) Choose(1);
                if (chosen is BaseEnemy enemy)
                {
                    if (gui.Button("取整")) enemy.integerFixPos();
                    if (gui.Button("转身")) enemy.reverseFaceDirection();
                }
                gui.Label(chosen is null ? "-" : $"{chosen.Object.Name}  {chosen.GetType().Name}");
            }
            if (chosen is not null) Draw(gui, chosen);
        }
    }

    // Selects the next or the previous actor on the screen.
    void Choose(int step)
    {
        // Adding the count keeps the index from going negative: with 3 actors, a step back from 0
        // gives (0 - 1 + 3) % 3 = 2.
        if (chosen is not null) chosen = seen[(seen.IndexOf(chosen) + step + seen.Count) % seen.Count];
    }

    void Look()
    {
        seen.Clear();
        app.Scenes.FindAll(seen);
        var eye = Utils.gameCamera;
        // Without a camera the list becomes empty, and so does the choice.
        seen.RemoveAll(actor => !actor.hasInit || eye is null || !Utils.IsVisibleFromCamera(Utils.GetRenderBounds(actor.Object), eye));
    }

    // Returns an image of the actor's figure as it moves, or else its tallest sprite.
    Texture? IconOf(BaseActor actor)
    {
        if (actor.Object.GetInChildren<Figure>() is not { } figure)
            return actor.Object.GetAllInChildren<Sprite>().MaxBy(static sprite => sprite.Bounds.Height) is { } sprite
                ? Utils.TextureFromSprite(sprite) : null;
        likeness.Prepare(IconSize * 2, IconSize * 2);
        var breast = actor.getAimPos().AsVector2();
        // The view grows with the distance from the actor's position to its aim point: 1 gives
        // 3.4. The minimum of .5 keeps it at 1.7 or more, even if both points coincide.
        var view = Rect.Around(breast, new Vector2(3.4f * Math.Max(Vector2.Distance(breast, actor.Object.Position2D), .5f)));
        using (app.Graphics.Batch.DrawInto(likeness.Texture!, view, Color.Clear)) figure.Draw(app.Graphics.Batch);
        return likeness.Texture;
    }

    void Draw(ImmediateGui gui, BaseActor actor)
    {
        Utils.DrawObjectIcon(gui.Reserve(IconSize, IconSize), IconOf(actor));
        var hidden = actor.GetType().GetCustomAttribute<HidePropertyInInspectorAttribute>()?.hiddenProperties ?? [];
        foreach (var (name, field) in ClassInfo.Of(actor.GetType()).Fields)
        {
            if (hidden.Contains(name)) continue;
            // Reads and writes go through the same member, so the value shown is the one that a
            // click changes.
            var property = PropertyOf(actor, name, field.Info);
            object? value = property is null ? field.Info.GetValue(actor) : property.GetValue(actor);
            // Values of other types, and null, get no line unless the field is one of the parts.
            if (parts.Contains(field.Info.Name)) gui.Label($"{name}  {value?.GetType().Name ?? "-"}");
            else if (value is float or int or bool or Enum)
                Draw(gui, field.Info, $"{name}  {string.Create(CultureInfo.InvariantCulture, $"{value}")}", value, change);

            void change(object newValue)
            {
                if (property is null) field.Info.SetValue(actor, newValue);
                else property.SetValue(actor, newValue);
            }
        }
        foreach (var buff in actor.Object.GetInChildren<BuffContainer>()?.Buffs ?? [])
            gui.Label(string.Create(CultureInfo.InvariantCulture,
                $"{buff.BuffID}  {buff.BuffConfig.description}  +{buff.stackCount}  +{buff._RemainTime} s"));
    }

    // Returns the public property of the same name, or null. Its setter lets the actor react to the change.
    static PropertyInfo? PropertyOf(BaseActor actor, string name, FieldInfo field) =>
        actor.GetType().GetProperty(name, field.FieldType) is { SetMethod.IsPublic: true } property ? property : null;

    static void Draw(ImmediateGui gui, FieldInfo field, string text, object value, Action<object> change)
    {
        using (gui.Row())
        {
            if (field.GetCustomAttribute<ReadOnlyAttribute>() is { } readOnly) text += $"  ({readOnly.Info})";
            else
            {
                if (gui.Button("-")) change(Next(value, -1));
                if (gui.Button("+")) change(Next(value, 1));
            }
            gui.Label(text);
        }
    }

    /// <summary>
    /// A float changes by a tenth of itself: 10 becomes 11 or 9. Zero would stay zero, so it
    /// becomes 1 or -1. A negative number moves away from zero with +. For a bool, both buttons do
    /// the same.
    /// </summary>
    static object Next(object value, int step) => value switch
    {
        float number => number == 0 ? step : number * (1 + step * .1f),
        int number => number + step,
        bool isOn => !isOn,
        _ => Another((Enum)value, step),
    };

    static object Another(Enum value, int step)
    {
        // Wraps around at both ends. A value without a named constant has index -1, so + leads to
        // the first constant.
        var all = Enum.GetValues(value.GetType());
        return all.GetValue((Array.IndexOf(all, value) + step + all.Length) % all.Length)!;
    }
}
