using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// <summary>Measures how long the graphics card works on a frame. The result arrives some frames later, and nothing waits for it.</summary>
sealed class GpuTimer(GL gl)
{
    const float MillisecondsOfOne = 1e-6f;

    uint query;
    bool isAsked, isRunning, isPending;
    float? last;

    /// <summary>
    /// Milliseconds that the graphics card needed for a recent frame, or null if that isn't known. Each reading requests a new
    /// measurement.
    /// </summary>
    public float? Milliseconds
    {
        get
        {
            isAsked = true;
            return last;
        }
    }

    /// <summary>Called before a frame is drawn. Starts a measurement if one was requested and the last one has ended.</summary>
    public void Begin()
    {
        if (!isAsked || isPending && !Read()) return;
        if (query == 0) query = gl.GenQuery();
        gl.BeginQuery(QueryTarget.TimeElapsed, query);
        (isAsked, isRunning) = (false, true);
    }

    /// <summary>Called after a frame has been drawn. Ends the measurement, if there is one.</summary>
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
