using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// <summary>
/// Calls the C functions of a native library by their names. If there is no such library beside the program, static methods of a
/// stand-in are called instead. They have the same names and are marked [UnmanagedCallersOnly].
/// </summary>
public sealed unsafe class NativeModule
{
    // If the library has this function, it is given a callback that sends texts to objects: (object, handler, text), from any thread.
    const string SenderEntry = "setSendMessage";

    const int MaxArguments = 13;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void Sender(nint target, nint handler, nint text);

    readonly ConcurrentDictionary<string, nint> entries = [];
    readonly Type standIn;
    readonly nint library;

    /// <summary>Opens the library of this name, or uses the methods of the stand-in if there is none.</summary>
    public NativeModule(string name, Type standIn)
    {
        this.standIn = standIn;
        if (NativeLibrary.TryLoad(name, standIn.Assembly, DllImportSearchPath.AssemblyDirectory, out nint found)) library = found;
        if (Find(SenderEntry) == 0) return;
        var messages = App.Current.Messages;
        Sender sender = (target, handler, text) =>
            CatchExceptions(() => messages.Send(NativeText.Read(target)!, NativeText.Read(handler)!, NativeText.Read(text) ?? ""));
        GCHandle.Alloc(sender); // a library is never unloaded, and may call this until the program ends
        Call(SenderEntry, Marshal.GetFunctionPointerForDelegate(sender));
    }

    /// <summary>The address of a function of the library, for calls that Call can't make. Throws if there is no such function.</summary>
    public nint this[string entry]
    {
        get
        {
            if (entries.TryGetValue(entry, out nint known)) return known;
            nint address = Find(entry);
            if (address == 0) throw new NotSupportedException($"Unable to find method for p/invoke: '{entry}'");
            return entries[entry] = address;
        }
    }

    nint Find(string entry) => library == 0 ? StandInFor(entry) : NativeLibrary.TryGetExport(library, entry, out nint export) ? export : 0;

    nint StandInFor(string entry)
    {
        var method = standIn.GetMethod(entry, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic);
        return method?.IsDefined(typeof(UnmanagedCallersOnlyAttribute)) == true ? method.MethodHandle.GetFunctionPointer() : 0;
    }

    /// <summary>Calls a function of the library with up to 13 arguments. Throws if there is no such function.</summary>
    public NativeResult Call(string entry, params ReadOnlySpan<NativeArgument> arguments)
    {
        // Each argument takes a full register or place on the stack, and in C the caller cleans up. So one signature serves all
        // functions: each uses the arguments that it needs and ignores the others.
        var f = (delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint>)this[entry];
        Span<nint> a = stackalloc nint[MaxArguments];
        a.Clear();
        for (int i = 0; i < arguments.Length; i++) a[i] = arguments[i].ToNative();
        try
        {
            return new(f(a[0], a[1], a[2], a[3], a[4], a[5], a[6], a[7], a[8], a[9], a[10], a[11], a[12]));
        }
        finally
        {
            for (int i = 0; i < arguments.Length; i++) arguments[i].FreeCopy(a[i]);
        }
    }

    /// <summary>
    /// Runs code that a native library calls back, and returns its result. Exceptions are written to the journal, because they
    /// would end the program if they reached native code; the result is then the default.
    /// </summary>
    public static T? CatchExceptions<T>(Func<T> function)
    {
        try
        {
            return function();
        }
        catch (Exception fault)
        {
            if (App.IsRunning) App.Current.Journal.Exception(fault);
            return default;
        }
    }

    /// <summary>
    /// Runs code that a native library calls back. Exceptions are written to the journal, because they would end the program if
    /// they reached native code.
    /// </summary>
    public static void CatchExceptions(Action function) => CatchExceptions(() =>
    {
        function();
        return true;
    });
}

/// <summary>A text, bytes, a whole number, a bool or a pointer that is passed to a native function.</summary>
public readonly struct NativeArgument
{
    readonly object? copied;
    readonly nint number;

    NativeArgument(object? copied, nint number) => (this.copied, this.number) = (copied, number);

    public static implicit operator NativeArgument(string? text) => new(text, 0);
    public static implicit operator NativeArgument(byte[]? bytes) => new(bytes, 0);
    public static implicit operator NativeArgument(bool flag) => new(null, flag ? 1 : 0);
    public static implicit operator NativeArgument(int number) => new(null, number);
    public static implicit operator NativeArgument(uint number) => new(null, (nint)number);
    public static implicit operator NativeArgument(long number) => new(null, (nint)number);
    public static implicit operator NativeArgument(ulong number) => new(null, (nint)number);
    public static implicit operator NativeArgument(nint pointer) => new(null, pointer);

    /// <summary>The text, or null if the argument is something else.</summary>
    public string? Text => copied as string;

    /// <summary>
    /// Returns the value to pass to the function. Texts and bytes are copied, and <see cref="FreeCopy"/> must free the copy after
    /// the call.
    /// </summary>
    internal nint ToNative()
    {
        if (copied is not byte[] bytes) return copied is string text ? Marshal.StringToCoTaskMemUTF8(text) : number;
        nint copy = Marshal.AllocCoTaskMem(bytes.Length);
        Marshal.Copy(bytes, 0, copy, bytes.Length);
        return copy;
    }

    /// <summary>Frees the copy that <see cref="ToNative"/> has made, if there is one.</summary>
    internal void FreeCopy(nint copy)
    {
        if (copied is not null) Marshal.FreeCoTaskMem(copy);
    }
}

/// <summary>
/// What a native function has returned. Read it with IsTrue, Int or ReadAndFreeText, depending on what the function returns.
/// Value is the number as returned.
/// </summary>
public readonly record struct NativeResult(nint Value)
{
    /// <summary>The result as a bool: true if it isn't 0.</summary>
    public bool IsTrue => Int != 0;

    /// <summary>
    /// The result as a whole number of 32 bits. The upper half of <see cref="Value"/> is ignored, because functions that return
    /// an int leave it undefined.
    /// </summary>
    public int Int => (int)Value;

    /// <summary>Returns the result as text, and frees the memory that the function has allocated for it. Null if it has returned none.</summary>
    public string? ReadAndFreeText() => NativeText.ReadAndFree(Value);
}

/// <summary>Converts C strings, which are UTF-8 with a zero at the end.</summary>
public static unsafe class NativeText
{
    /// <summary>Returns a copy of the C string at this address, or null for address 0. Doesn't free the memory of the C string.</summary>
    public static string? Read(nint text) => Marshal.PtrToStringUTF8(text);

    /// <summary>Copies the text to new memory and returns its address, or 0 for null. Native code must free the memory with free().</summary>
    public static nint Allocate(string? text)
    {
        if (text is null) return 0;
        int length = System.Text.Encoding.UTF8.GetByteCount(text);
        byte* copy = (byte*)NativeMemory.Alloc((nuint)length + 1);
        System.Text.Encoding.UTF8.GetBytes(text, new Span<byte>(copy, length));
        copy[length] = 0;
        return (nint)copy;
    }

    /// <summary>Returns the text at this address and frees its memory. Null for address 0.</summary>
    public static string? ReadAndFree(nint text)
    {
        string? copy = Read(text);
        NativeMemory.Free((void*)text);
        return copy;
    }
}
