using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// Tells how long the graphics card works on a picture. Its answer comes some pictures later, and nobody waits for it.
sealed class CardClock(GL gl)
{
    const float MillisecondsOfOne = 1e-6f;

    uint query;
    bool isAsked, isRunning, isPending;
    float? last;

    /// It measures only while somebody asks. Null before the first answer, and where the card has no clock.
    public float? Milliseconds
    {
        get
        {
            isAsked = true;
            return last;
        }
    }

    public void Begin()
    {
        if (!isAsked || isPending && !Read()) return;
        if (query == 0) query = gl.GenQuery();
        gl.BeginQuery(QueryTarget.TimeElapsed, query);
        (isAsked, isRunning) = (false, true);
    }

    public void End()
    {
        if (!isRunning) return;
        gl.EndQuery(QueryTarget.TimeElapsed);
        (isRunning, isPending) = (false, true);
    }

    bool Read()
    {
        gl.GetQueryObject(query, QueryObjectParameterName.ResultAvailable, out int isThere);
        if (isThere == 0) return false;
        gl.GetQueryObject(query, QueryObjectParameterName.Result, out ulong time);
        last = time == 0 ? null : time * MillisecondsOfOne;
        isPending = false;
        return true;
    }
}
