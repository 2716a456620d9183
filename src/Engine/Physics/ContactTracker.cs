using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// Compares the pairs that touch now with those its listeners know of, and tells them the difference.
/// It works on copies, so listeners may move, switch, create and destroy whatever they like.
sealed class ContactTracker(BroadPhase finder, Journal journal)
{
    enum Kind { Enter, Stay, Exit }

    /// Two colliders in one activation of each: switched off and on again, it is another contact.
    record struct Contact(Collider A, uint IdA, Collider B, uint IdB) : IComparable<Contact>
    {
        public bool IsNew;

        public readonly ulong Key => (ulong)IdA << 32 | IdB;
        public readonly bool IsASameActivation => A.ActivationId == IdA && A.IsActive;
        public readonly bool IsBSameActivation => B.ActivationId == IdB && B.IsActive;
        public readonly int CompareTo(Contact other) => Key.CompareTo(other.Key);
    }

    readonly List<ColliderPair> candidates = [];
    List<Contact> reported = [], touching = [], nextReported = [];

    public int Count => reported.Count;

    public void Update()
    {
        FindTouching();
        ReportExits();
        ReportEntersAndStays();
    }

    void FindTouching()
    {
        finder.FindOverlapping(candidates);
        touching.Clear();
        foreach (var (a, b) in candidates)
        {
            if (AreConnected(a, b) || !AreTouching(a, b)) continue;
            touching.Add(a.ActivationId < b.ActivationId ? new(a, a.ActivationId, b, b.ActivationId) : new(b, b.ActivationId, a, a.ActivationId));
        }
        // One fixed order, whatever the places: the older collider first.
        CollectionsMarshal.AsSpan(touching).Sort();
    }

    /// Both lists are sorted, so one walk finds what ended and what is new.
    void ReportExits()
    {
        var now = CollectionsMarshal.AsSpan(touching);
        int next = 0;
        foreach (var old in reported)
        {
            for (; next < now.Length && now[next].Key < old.Key; next++) now[next].IsNew = true;
            if (next < now.Length && now[next].Key == old.Key) next++;
            else ReportExit(old);
        }
        for (; next < now.Length; next++) now[next].IsNew = true;
    }

    /// A side that was switched off meanwhile is not told: it may have begun a new life in a pool.
    void ReportExit(in Contact contact)
    {
        bool tellA = contact.IsASameActivation, tellB = contact.IsBSameActivation;
        if (tellA) Notify(Kind.Exit, contact.A, contact.B);
        if (tellB) Notify(Kind.Exit, contact.B, contact.A);
    }

    void ReportEntersAndStays()
    {
        nextReported.Clear();
        foreach (var contact in touching)
        {
            // Asked once for both sides: the first listener may switch its own collider off.
            bool tell = contact.IsASameActivation && contact.IsBSameActivation;
            if (tell)
            {
                var kind = contact.IsNew ? Kind.Enter : Kind.Stay;
                Notify(kind, contact.A, contact.B);
                Notify(kind, contact.B, contact.A);
            }
            // A dropped enter is forgotten; a dropped stay must still end with an exit.
            if (tell || !contact.IsNew) nextReported.Add(contact);
        }
        (reported, nextReported) = (nextReported, reported);
    }

    void Notify(Kind kind, Collider own, Collider other)
    {
        var components = own.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is IContactListener listener && components[i].IsRunning) Notify(kind, listener, own, other);
    }

    void Notify(Kind kind, IContactListener listener, Collider own, Collider other)
    {
        try
        {
            switch (kind)
            {
                case Kind.Enter: listener.ContactEnter(own, other); break;
                case Kind.Stay: listener.ContactStay(own, other); break;
                case Kind.Exit: listener.ContactExit(own, other); break;
            }
        }
        catch (Exception fault)
        {
            journal.Fault(fault);
        }
    }

    /// Colliders of one object, of one body or of joined bodies never touch.
    public static bool AreConnected(Collider a, Collider b) =>
        a.Object == b.Object
        || (a.Body is { } body && b.Body is { } other && (body == other || body.IsJoinedTo(other) || other.IsJoinedTo(body)));

    static bool AreTouching(Collider a, Collider b)
    {
        float margin = a.IsTrigger || b.IsTrigger ? 0 : PhysicsWorld.ContactMargin;
        for (int i = 0; i < a.PieceCount; i++)
            for (int j = 0; j < b.PieceCount; j++)
                if (Distance.Overlap(a.Piece(i), b.Piece(j), margin)) return true;
        return false;
    }
}
