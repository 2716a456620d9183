using System.Collections.Concurrent;

namespace Vorlane.Engine;

/// Hears texts that are sent to its object by name.
public interface ITextListener
{
    /// The handler says what kind of text it is.
    void Hear(string handler, string text);
}

/// Texts for objects that outlive scenes. Anyone may send them, on any thread; they are heard in the next frame.
public sealed class Messages
{
    readonly ConcurrentQueue<(string Target, string Handler, string Text)> waiting = [];

    public void Send(string target, string handler, string text) => waiting.Enqueue((target, handler, text));

    internal void Deliver(App app)
    {
        for (int i = waiting.Count; i > 0 && waiting.TryDequeue(out var sent); i--)
        {
            try
            {
                Tell(app, sent.Target, sent.Handler, sent.Text);
            }
            catch (Exception fault)
            {
                app.Journal.Fault(fault);
            }
        }
    }

    /// A text that nobody hears may be a secret: only its way is told.
    static void Tell(App app, string target, string handler, string text)
    {
        foreach (var root in app.Scenes.Persistent.Roots)
        {
            if (root.Name != target || root.Get<ITextListener>() is not { } listener) continue;
            listener.Hear(handler, text);
            return;
        }
        app.Journal.Warn($"There is no object '{target}' that could hear '{handler}'.");
    }
}
