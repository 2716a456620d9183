using System.ComponentModel;
using System.Reflection;
using System.Text;

namespace Vorlane;

public static partial class Utils
{
    /// Calls what was queued at the end of each gap, while its owner hands it the time.
    public sealed class CallBackTimer
    {
        readonly Queue<(float Time, Action? CallBack)> queueCallBackInfo = [];
        (float Time, Action? CallBack) curInfo;
        float curTime, accumulateTime;
        bool inActive;
        int use; // counts starts and stops, as a callback may do both

        public CallBackTimer addCallBack(float gapTime, Action? callBack)
        {
            queueCallBackInfo.Enqueue((gapTime, callBack));
            return this;
        }

        public void active()
        {
            (curTime, inActive) = (0, true);
            use++;
            curInfo = queueCallBackInfo.Dequeue();
            accumulateTime = curInfo.Time;
        }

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

        public void stop()
        {
            (curTime, accumulateTime, inActive) = (0, 0, false);
            use++;
            queueCallBackInfo.Clear();
        }

        public float getCurTime() => curTime;
    }

    /// Until the state has been entered, and its motion has come to its end.
    public static IEnumerator<Wait> WaitAnimatorStateFinish(Animator animator, string stateName, int layer = 0)
    {
        while (animator.Exists() && (animator.State(layer) != stateName || animator.PartPlayed(layer) < 1)) yield return Wait.Frame;
    }

    /// A control that is off makes no sound either.
    public static void Interactable(Control button, bool isInteractable)
    {
        button.Interactable = isInteractable;
        if (button.Get<UIEventSounds>() is { } sounds) sounds.Enabled = isInteractable;
    }

    /// The sprite's own pixels, on a texture that holds nothing else.
    public static Texture TextureFromSprite(Sprite sprite) => App.Current.Stage.Pictures.Alone(sprite.Picture);

    /// In the middle of a place among the developers' tools, as wide as that allows.
    public static void DrawObjectIcon(Area position, Texture? icon)
    {
        if (icon is null) return;
        float scale = Math.Min(position.Width / icon.Width, position.Height / icon.Height);
        App.Current.Tools.Picture(icon, Area.Around(position.Middle, new Vector2(icon.Width, icon.Height) * scale));
    }

    public static void SetLayer(SceneObject go, int layerNumber, bool recursively)
    {
        go.Layer = layerNumber;
        if (!recursively) return;
        foreach (var child in go.Children) SetLayer(child, layerNumber, true);
    }

    /// Records as the bytes of their text: whoever reads them back says what they are, the bytes never do.
    public static byte[]? SerializeToByteArray(object? obj) => obj is null ? null : Encoding.UTF8.GetBytes(SaveJson.Write(obj));
    public static T? Deserialize<T>(byte[]? bytes) => bytes is null ? default : SaveJson.Read<T>(Encoding.UTF8.GetString(bytes));

    /// A click on one of its links opens that page.
    public static void SetLinkText(Text label, string content)
    {
        label.Words = content;
        if (content.Contains("</link>"))
            (label.Get<RichTextClick>() ?? label.Object.Add<RichTextClick>()).OnLinkTextClick = SDKController.Instance.OpenProtocoURL;
        else App.Current.Journal.Error(StringHelper.Format("Can not found <link> tag! in {0}", label.Object.Name));
    }

    /// The text that describes a member of an enumeration, else its name.
    public static string GetDescriptionByEnum(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<DescriptionAttribute>()?.Description ?? value.ToString();

    public static bool ListMove<T>(List<T> list, int oldIndex, int newIndex)
    {
        if (oldIndex == newIndex || oldIndex < 0 || newIndex < 0 || oldIndex >= list.Count || newIndex >= list.Count) return false;
        var moved = list[oldIndex];
        list.RemoveAt(oldIndex);
        list.Insert(newIndex, moved);
        return true;
    }

    public static bool ListMoveUp<T>(List<T> list, int index, int step) => ListMove(list, index, index - step);
}
