using System.ComponentModel;
using System.Reflection;
using System.Text;

namespace Vorlane;

/// <summary>Helper functions of many kinds: geometry, the view of the game's camera, delayed calls, lists and JSON.</summary>
public static partial class Utils
{
    /// <summary>Calls functions one after the other, each after its own delay. Its owner must call timeUpdate in every frame.</summary>
    public sealed class CallBackTimer
    {
        readonly Queue<(float Time, Action? CallBack)> queueCallBackInfo = [];
        (float Time, Action? CallBack) curInfo;
        float curTime, accumulateTime;
        bool inActive;
        int use; // counts starts and stops, because an action may do both

        /// <summary>
        /// Adds a function that is called gapTime seconds after the previous one, or after the start if it is the first. Null
        /// only adds the delay. Returns the timer, to add more.
        /// </summary>
        public CallBackTimer addCallBack(float gapTime, Action? callBack)
        {
            queueCallBackInfo.Enqueue((gapTime, callBack));
            return this;
        }

        /// <summary>Starts the timer from 0. Throws if no function is waiting.</summary>
        public void active()
        {
            (curTime, inActive) = (0, true);
            use++;
            curInfo = queueCallBackInfo.Dequeue();
            accumulateTime = curInfo.Time;
        }

        /// <summary>Advances the time by some seconds and calls the functions that are due.</summary>
        public void timeUpdate(float deltaTime)
        {
            if (!inActive) return;
            curTime += deltaTime;
            while (inActive && curTime > accumulateTime)
            {
                int mine = use;
                curInfo.CallBack?.Invoke();
                if (mine != use) continue;
                if (queueCallBackInfo.TryDequeue(out curInfo)) accumulateTime += curInfo.Time;
                else inActive = false;
            }
        }

        /// <summary>Stops the timer and removes all functions.</summary>
        public void stop()
        {
            (curTime, accumulateTime, inActive) = (0, 0, false);
            use++;
            queueCallBackInfo.Clear();
        }

        /// <summary>
        /// Returns the seconds since the timer was started. Once the last function was called, the value no longer changes.
        /// Returns 0 after stop.
        /// </summary>
        public float getCurTime() => curTime;
    }

    /// <summary>
    /// Routine that waits until an animator has entered the state stateName and has played that state's animation to its end.
    /// Ends early if the animator is destroyed. If the state is left early, waits until it is played again. Waits forever if the
    /// state never begins.
    /// </summary>
    public static IEnumerator<Wait> WaitAnimatorStateFinish(Animator animator, string stateName, int layer = 0)
    {
        while (animator.Exists() && (animator.State(layer) != stateName || animator.PartPlayed(layer) < 1)) yield return Wait.Frame;
    }

    /// <summary>Makes a control react to the player or not. Also switches the control's sounds on or off.</summary>
    public static void Interactable(Control button, bool isInteractable)
    {
        button.Interactable = isInteractable;
        if (button.Get<UIEventSounds>() is { } sounds) sounds.Enabled = isInteractable;
    }

    /// <summary>
    /// Returns a texture that contains only the sprite's image. Sprites with the same image get the same texture, so don't change
    /// it.
    /// </summary>
    public static Texture TextureFromSprite(Sprite sprite) => App.Current.Graphics.Atlas.GetRepeatingTexture(sprite.Picture);

    /// <summary>
    /// Draws an icon in the centre of a rectangle, as large as it fits. Only for developers' tools: the rectangle is in the
    /// coordinates of ImmediateGui. Does nothing if icon is null.
    /// </summary>
    public static void DrawObjectIcon(Rect area, Texture? icon)
    {
        if (icon is null) return;
        float scale = Math.Min(area.Width / icon.Width, area.Height / icon.Height);
        App.Current.Tools.Image(icon, Rect.Around(area.Center, new Vector2(icon.Width, icon.Height) * scale));
    }

    /// <summary>Moves an object to a layer and, if recursively is true, all its children, too.</summary>
    public static void SetLayer(SceneObject go, int layerNumber, bool recursively)
    {
        go.Layer = layerNumber;
        if (!recursively) return;
        foreach (var child in go.Children) SetLayer(child, layerNumber, true);
    }

    /// <summary>Returns the object as JSON in UTF-8, or null for null. The bytes don't contain its type, so the reader has to know it.</summary>
    public static byte[]? SerializeToByteArray(object? obj) => obj is null ? null : Encoding.UTF8.GetBytes(SaveJson.Write(obj));

    /// <summary>Reads an object of this type from JSON in UTF-8. Null gives the type's default.</summary>
    public static T? Deserialize<T>(byte[]? bytes) => bytes is null ? default : SaveJson.Read<T>(Encoding.UTF8.GetString(bytes));

    /// <summary>
    /// Shows a text that contains links. A click on a link opens the page that ServiceConfig.Pages lists under the link's id. If
    /// the text contains no link, an error is logged.
    /// </summary>
    public static void SetLinkText(Text label, string content)
    {
        label.Words = content;
        if (content.Contains("</link>"))
            (label.Get<RichTextClick>() ?? label.Object.Add<RichTextClick>()).OnLinkTextClick = SDKController.Instance.OpenProtocoURL;
        else App.Current.Journal.Error(StringHelper.Format("Can not found <link> tag! in {0}", label.Object.Name));
    }

    /// <summary>Returns the text of the value's Description attribute, or its name if there is none.</summary>
    public static string GetDescriptionByEnum(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<DescriptionAttribute>()?.Description ?? value.ToString();

    /// <summary>
    /// Moves an element of a list to another index. Returns false, without a change, if an index is out of range or both are
    /// equal.
    /// </summary>
    public static bool ListMove<T>(List<T> list, int oldIndex, int newIndex)
    {
        if (oldIndex == newIndex || oldIndex < 0 || newIndex < 0 || oldIndex >= list.Count || newIndex >= list.Count) return false;
        var moved = list[oldIndex];
        list.RemoveAt(oldIndex);
        list.Insert(newIndex, moved);
        return true;
    }

    /// <summary>
    /// Moves an element of a list towards its beginning by step positions. Returns false, without a change, if there are fewer
    /// positions before it.
    /// </summary>
    public static bool ListMoveUp<T>(List<T> list, int index, int step) => ListMove(list, index, index - step);
}
