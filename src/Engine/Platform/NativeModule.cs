using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// A closed module whose C functions are called by their names. Where no library of its name lies beside the program, the
/// functions of a stand-in answer: static methods of these names marked [UnmanagedCallersOnly].
public sealed unsafe class NativeModule
{
    /// A module with this function gets another one by it, which sends a text to an object: (object, handler, text), from any thread.
    const string SenderEntry = "setSendMessage";

    const int MostArguments = 13;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void Sender(nint target, nint handler, nint text);

    readonly ConcurrentDictionary<string, nint> entries = [];
    readonly Type standIn;
    readonly nint library;

    public NativeModule(string name, Type standIn)
    {
        this.standIn = standIn;
        if (NativeLibrary.TryLoad(name, standIn.Assembly, DllImportSearchPath.AssemblyDirectory, out nint found)) library = found;
        if (Find(SenderEntry) == 0) return;
        var messages = App.Current.Messages;
        Sender sender = (target, handler, text) =>
            Guard(() => messages.Send(NativeText.Read(target)!, NativeText.Read(handler)!, NativeText.Read(text) ?? ""));
        GCHandle.Alloc(sender); // a library stays until the program ends, and may call it until then
        Call(SenderEntry, Marshal.GetFunctionPointerForDelegate(sender));
    }

    /// The address of a function, for those with other arguments than texts and whole numbers. It is looked for until it is found.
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

    /// Each of these arguments takes a whole place, and whoever calls a C function clears the places away again. So one signature
    /// serves for all: a function takes what it needs and does not see the rest.
    public NativeResult Call(string entry, params ReadOnlySpan<NativeArgument> arguments)
    {
        var f = (delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint>)this[entry];
        Span<nint> a = stackalloc nint[MostArguments];
        a.Clear();
        for (int i = 0; i < arguments.Length; i++) a[i] = arguments[i].Lend();
        try
        {
            return new(f(a[0], a[1], a[2], a[3], a[4], a[5], a[6], a[7], a[8], a[9], a[10], a[11], a[12]));
        }
        finally
        {
            for (int i = 0; i < arguments.Length; i++) arguments[i].Release(a[i]);
        }
    }

    /// A fault that leaves a function called from C ends the program, so each of a stand-in runs in here.
    public static T? Guard<T>(Func<T> answer)
    {
        try
        {
            return answer();
        }
        catch (Exception fault)
        {
            if (App.IsRunning) App.Current.Journal.Fault(fault);
            return default;
        }
    }

    public static void Guard(Action answer) => Guard(() =>
    {
        answer();
        return true;
    });
}

/// A text, bytes, a whole number, a bool or a pointer on its way to a native function.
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

    public string? Text => copied as string;

    /// Texts and bytes go as copies that last as long as the call.
    internal nint Lend()
    {
        if (copied is not byte[] bytes) return copied is string text ? Marshal.StringToCoTaskMemUTF8(text) : number;
        nint copy = Marshal.AllocCoTaskMem(bytes.Length);
        Marshal.Copy(bytes, 0, copy, bytes.Length);
        return copy;
    }

    internal void Release(nint lent)
    {
        if (copied is not null) Marshal.FreeCoTaskMem(lent);
    }
}

/// What a native function has returned, if anything.
public readonly record struct NativeResult(nint Value)
{
    public bool IsTrue => Int != 0;
    public int Int => (int)Value; // the upper half is undefined for functions that return less

    /// The text was made for the caller, who frees it.
    public string? TakeText() => NativeText.Take(Value);
}

/// Texts as C knows them: UTF-8 with a zero at the end.
public static unsafe class NativeText
{
    public static string? Read(nint text) => Marshal.PtrToStringUTF8(text);

    /// A copy that the other side will free.
    public static nint Give(string? text)
    {
        if (text is null) return 0;
        int length = System.Text.Encoding.UTF8.GetByteCount(text);
        byte* copy = (byte*)NativeMemory.Alloc((nuint)length + 1);
        System.Text.Encoding.UTF8.GetBytes(text, new Span<byte>(copy, length));
        copy[length] = 0;
        return (nint)copy;
    }

    public static string? Take(nint text)
    {
        string? copy = Read(text);
        NativeMemory.Free((void*)text);
        return copy;
    }
}
