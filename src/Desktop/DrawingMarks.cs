using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// Without a graphics card the driver draws with threads of its own. It frees its record of a drawn target as soon as that is done, though on a busy
/// machine the last of them may still have to write to it: into memory that is somebody else's by then. A mark keeps the record.
sealed class DrawingMarks(GL gl)
{
    /// Those of some pictures: by then the thread has long gone on.
    const int Kept = 1000;

    readonly bool areNeeded = gl.GetStringS(StringName.Renderer)?.StartsWith("llvmpipe", StringComparison.Ordinal) == true;
    readonly Queue<nint> marks = [];

    /// Wherever the driver ends one record and begins the next: at another target, an upload or a copy.
    public void Add()
    {
        if (!areNeeded) return;
        marks.Enqueue(gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
        if (marks.Count > Kept) gl.DeleteSync(marks.Dequeue());
    }
}
