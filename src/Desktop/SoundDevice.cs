using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorlane.Desktop;

/// The loudspeakers. Without any the game is silent, until some are plugged in; when they change, the sound moves over.
public sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    readonly float[] block = new float[1024];
    readonly float[] store = GC.AllocateArray<float>((int)(ISoundDevice.LongestHalt * Mixer.Rate) * 2, pinned: true);
    readonly GCHandle self;
    SDL_AudioStream* stream;
    Mixer? mixer;
    Journal? journal;

    public SoundDevice()
    {
        self = GCHandle.Alloc(this);
        QuietenAlsa();
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) Open();
    }

    /// On a Linux machine without a sound card its library would write twenty lines of its own to the console.
    static void QuietenAlsa()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint library)) return;
        if (NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(nint file, int line, nint function, int code, nint format) { }

    public bool IsOpen => stream != null;

    public void Play(Mixer next, Journal told)
    {
        journal = told;
        if (!IsOpen) told.Warn($"There is no sound: {SDL_GetError()}");
        Volatile.Write(ref mixer, next);
    }

    /// Without a callback the system's sound thread never enters this program, where it would stop, too. It plays the store itself: to free a
    /// copy it would have to wait for the C library, which may be busy with cleaning up.
    public void PlayThrough(Action halt)
    {
        if (IsOpen)
        {
            SDL_LockAudioStream(stream); // it may be asking just now
            Fill(store);
            fixed (float* data = store) SDL_PutAudioStreamDataNoCopy(stream, (nint)data, store.Length * sizeof(float), null, 0);
            SDL_SetAudioStreamGetCallback(stream, null, 0);
            SDL_UnlockAudioStream(stream);
        }
        try
        {
            halt();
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
    static void Feed(nint device, SDL_AudioStream* stream, int more, int total) => Behind(device).Feed(stream, more);

    static SoundDevice Behind(nint handle) => (SoundDevice)GCHandle.FromIntPtr(handle).Target!;

    /// Called by the system's sound thread.
    void Feed(SDL_AudioStream* to, int bytes)
    {
        for (int samples = bytes / sizeof(float); samples > 0; samples -= block.Length)
        {
            var part = block.AsSpan(0, Math.Min(samples, block.Length));
            Fill(part);
            fixed (float* data = part) SDL_PutAudioStreamData(to, (nint)data, part.Length * sizeof(float));
        }
    }

    /// No fault may leave through the system's call: it would end the program.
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
            journal?.Fault(fault);
        }
    }

    /// Told on the main thread, between frames.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint device, SDL_Event* happened)
    {
        var speakers = Behind(device);
        if (happened->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED && !speakers.IsOpen) speakers.Open();
        return true;
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }
}
