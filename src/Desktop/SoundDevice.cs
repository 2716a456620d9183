using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorlane.Desktop;

/// <summary>
/// Plays the game's sound on the system's default device. Without any device the game is silent until one is connected. If the
/// default device changes, the sound moves to the new one. If the sound server is restarted, connects to it again.
/// </summary>
public sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    static readonly TimeSpan reconnectInterval = TimeSpan.FromSeconds(2);

    readonly float[] block = new float[1024];
    readonly float[] store = GC.AllocateArray<float>((int)(ISoundDevice.MaxHaltSeconds * Mixer.Rate) * 2, pinned: true);
    readonly GCHandle self;
    readonly Timer reconnectTimer;
    SDL_AudioStream* stream;
    Mixer? mixer;
    Journal? journal;

    public SoundDevice()
    {
        self = GCHandle.Alloc(this);
        reconnectTimer = new(static device => SDL_RunOnMainThread(&Reconnect, GCHandle.ToIntPtr(((SoundDevice)device!).self), false), this,
            Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        QuietenAlsa();
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) Open();
    }

    // Silences ALSA, the Linux sound library. It would write twenty lines to the console on a computer without a sound card.
    static void QuietenAlsa()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint library)) return;
        if (NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(nint file, int line, nint function, int code, nint format) { }

    public bool IsOpen => stream != null;

    public void Play(Mixer newMixer, Journal newJournal)
    {
        journal = newJournal;
        if (!IsOpen) newJournal.Warn($"The sound device can't be opened: {SDL_GetError()}");
        Volatile.Write(ref mixer, newMixer);
    }

    /// <summary>
    /// Runs an action that stops all threads, such as a garbage collection, while the sound goes on. The sound is prepared in
    /// advance, for <see cref="ISoundDevice.MaxHaltSeconds"/>.
    /// </summary>
    public void KeepPlayingDuring(Action action)
    {
        // Without a callback the system's sound thread doesn't enter this program, where it would be stopped, too. The buffer isn't
        // copied, because releasing a copy could wait for the C library, which the action may keep busy.
        if (IsOpen)
        {
            SDL_LockAudioStream(stream); // the sound thread may be in the callback
            Fill(store);
            fixed (float* data = store) SDL_PutAudioStreamDataNoCopy(stream, (nint)data, store.Length * sizeof(float), null, 0);
            SDL_SetAudioStreamGetCallback(stream, null, 0);
            SDL_UnlockAudioStream(stream);
        }
        try
        {
            action();
        }
        finally
        {
            if (IsOpen) SDL_SetAudioStreamGetCallback(stream, &Feed, GCHandle.ToIntPtr(self));
        }
    }

    void Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(self));
        if (stream != null) SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint device, SDL_AudioStream* stream, int more, int total) => FromHandle(device).Feed(stream, more);

    static SoundDevice FromHandle(nint handle) => (SoundDevice)GCHandle.FromIntPtr(handle).Target!;

    // Called on the system's sound thread.
    void Feed(SDL_AudioStream* stream, int bytes)
    {
        for (int samples = bytes / sizeof(float); samples > 0; samples -= block.Length)
        {
            var part = block.AsSpan(0, Math.Min(samples, block.Length));
            Fill(part);
            fixed (float* data = part) SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(float));
        }
    }

    // Catches all exceptions: one that left through native code would end the program.
    void Fill(Span<float> part)
    {
        try
        {
            if (Volatile.Read(ref mixer) is { } playing) playing.Render(part);
            else part.Clear();
        }
        catch (Exception fault)
        {
            mixer = null;
            part.Clear();
            journal?.Exception(fault);
        }
    }

    // Called on the main thread, between frames.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint device, SDL_Event* happened)
    {
        var speakers = FromHandle(device);
        if (happened->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED && !speakers.IsOpen) speakers.Open();
        if (happened->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !HasLoudspeakers()) speakers.ReconnectLater();
        return true;
    }

    static bool HasLoudspeakers()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    void ReconnectLater() => reconnectTimer.Change(reconnectInterval, Timeout.InfiniteTimeSpan);

    // SDL notices that the last device is gone, but not that the sound server is running again: only a new connection finds its devices.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Reconnect(nint device)
    {
        var speakers = FromHandle(device);
        SDL_DestroyAudioStream(speakers.stream);
        speakers.stream = null;
        if (SDL_GetCurrentAudioDriver() is { } driver) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver); // another one could lock the sound card
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) speakers.ReconnectLater();
    }

    /// <summary>Ends the sound and closes the device. Call it before the window is disposed.</summary>
    public void Dispose()
    {
        reconnectTimer.Dispose();
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }
}
