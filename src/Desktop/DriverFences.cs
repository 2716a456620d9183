using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// <summary>
/// Works around a fault of llvmpipe, the driver for computers without a graphics card. The driver frees its data about finished
/// drawing while one of its threads may still write to them, which corrupts memory. Fences keep these data alive.
/// </summary>
sealed class DriverFences(GL gl)
{
    // Number of fences that are kept, enough for some frames. The driver's threads have finished long before the oldest is deleted.
    const int Kept = 1000;

    readonly bool areNeeded = gl.GetStringS(StringName.Renderer)?.StartsWith("llvmpipe", StringComparison.Ordinal) == true;
    readonly Queue<nint> marks = [];

    /// <summary>
    /// Adds an OpenGL fence, which prevents this fault. Does nothing with other drivers. Call this before each upload and copy,
    /// and before the target changes.
    /// </summary>
    public void Add()
    {
        if (!areNeeded) return;
        marks.Enqueue(gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
        if (marks.Count > Kept) gl.DeleteSync(marks.Dequeue());
    }
}
