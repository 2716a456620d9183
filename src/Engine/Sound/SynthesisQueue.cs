namespace Vorlane.Engine;

/// <summary>
/// Synthesizes the takes of sounds, which are slightly different versions, on background threads. The first take of each sound is
/// made before all others, because the game may be waiting to play it.
/// </summary>
sealed class SynthesisQueue : IDisposable
{
    readonly PriorityQueue<(SoundVariant Sound, int Take), (int Take, int Order)> waiting = new();
    readonly Journal journal;
    readonly Thread[] workers;
    bool closed;
    int asked, busy;

    public SynthesisQueue(Journal journal, int threads)
    {
        this.journal = journal;
        workers = new Thread[threads];
        for (int i = 0; i < threads; i++)
        {
            workers[i] = new Thread(Work) { Name = "Sounds", IsBackground = true, Priority = ThreadPriority.BelowNormal };
            workers[i].Start();
        }
    }

    /// <summary>Requests a take. Once it is finished, it is stored in the given variant. take: its number, from 0.</summary>
    public void Request(SoundVariant sound, int take)
    {
        lock (waiting)
        {
            waiting.Enqueue((sound, take), (take, asked++));
            Monitor.Pulse(waiting);
        }
    }

    /// <summary>Waits until all requested takes are finished.</summary>
    public void WaitUntilDone()
    {
        lock (waiting)
            while (waiting.Count + busy > 0) Monitor.Wait(waiting, 10);
    }

    void Work()
    {
        var maker = new SoundSynthesizer();
        while (Next(out var job))
        {
            try
            {
                if (job.Sound.IsWanted && job.Sound.GetTake(job.Take) is null) job.Sound.StoreTake(job.Take, maker.Make(job.Sound, job.Take));
            }
            catch (Exception fault)
            {
                journal.Exception(fault);
                job.Sound.StoreTake(job.Take, []); // an empty take, so that nothing tries again
            }
            bool rests;
            lock (waiting) (busy, rests) = (busy - 1, waiting.Count == 0);
            if (rests) maker.FreeBuffers();
        }
    }

    bool Next(out (SoundVariant Sound, int Take) job)
    {
        lock (waiting)
        {
            while (!closed && waiting.Count == 0) Monitor.Wait(waiting);
            job = default;
            if (closed) return false;
            busy++;
            job = waiting.Dequeue();
            return true;
        }
    }

    /// <summary>Waits until the threads have finished their present takes, and ends them. Takes that still wait are never made.</summary>
    public void Dispose()
    {
        lock (waiting)
        {
            closed = true;
            Monitor.PulseAll(waiting);
        }
        foreach (var worker in workers) worker.Join();
    }
}
