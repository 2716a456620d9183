using System.Collections.Concurrent;

namespace Vorlane.Engine;

/// <summary>Implemented by components that receive the texts that <see cref="Messages"/> sends to their object.</summary>
public interface ITextListener
{
    /// <summary>Called with each text that is sent to the object. <c>handler</c> is a name that says what kind of text it is.</summary>
    void Receive(string handler, string text);
}

/// <summary>
/// Sends texts to objects that persist when the scene changes. Any thread may send; the texts are delivered in the next frame.
/// </summary>
public sealed class Messages
{
    readonly ConcurrentQueue<(string Target, string Handler, string Text)> waiting = [];

    /// <summary>
    /// Sends a text to the persistent root object with the name <paramref name="target"/>, which receives it in the next frame.
    /// handler: a name that says what kind of text it is. A warning is logged if there is no such object.
    /// </summary>
    public void Send(string target, string handler, string text) => waiting.Enqueue((target, handler, text));

    /// <summary>Delivers all texts that have been sent since the last frame.</summary>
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
                app.Journal.Exception(fault);
            }
        }
    }

    // If nobody receives a text, only its target and handler are logged, because the text may be secret.
    static void Tell(App app, string target, string handler, string text)
    {
        foreach (var root in app.Scenes.Persistent.Roots)
        {
            if (root.Name != target || root.Get<ITextListener>() is not { } listener) continue;
            listener.Receive(handler, text);
            return;
        }
        app.Journal.Warn($"There is no persistent object '{target}' that could receive '{handler}'.");
    }
}
