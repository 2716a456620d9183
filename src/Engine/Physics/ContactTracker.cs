using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// <summary>
/// Compares the present contacts with those reported before, and notifies listeners of the difference. Listeners may move,
/// disable, create or destroy any object.
/// </summary>
sealed class ContactTracker(BroadPhase broadPhase, Journal journal)
{
    enum Kind { Enter, Stay, Exit }

    /// <summary>Two colliders that touch each other. A collider that is disabled and enabled again makes a new contact.</summary>
    record struct Contact(Collider A, uint IdA, Collider B, uint IdB) : IComparable<Contact>
    {
        /// <summary>True if the contact began in this physics step.</summary>
        public bool IsNew;

        /// <summary>Identifies the contact. Contacts are sorted by this number.</summary>
        public readonly ulong Key => (ulong)IdA << 32 | IdB;

        /// <summary>True if collider A is still enabled, and wasn't disabled at any time since the contact was found.</summary>
        public readonly bool IsAStillEnabled => A.ActivationId == IdA && A.IsActive;

        /// <summary>True if collider B has stayed enabled since the contact was found.</summary>
        public readonly bool IsBStillEnabled => B.ActivationId == IdB && B.IsActive;

        /// <summary>Orders contacts by their Key.</summary>
        public readonly int CompareTo(Contact other) => Key.CompareTo(other.Key);
    }

    readonly List<ColliderPair> candidates = [];
    List<Contact> reported = [], touching = [], nextReported = [];

    /// <summary>Number of pairs of colliders that touched in the last step.</summary>
    public int Count => reported.Count;

    /// <summary>Finds the present contacts and notifies the listeners: of all exits first, then of enters and stays.</summary>
    public void Update()
    {
        FindTouching();
        ReportExits();
        ReportEntersAndStays();
    }

    void FindTouching()
    {
        broadPhase.FindOverlapping(candidates);
        touching.Clear();
        foreach (var (a, b) in candidates)
        {
            if (AreConnected(a, b) || !AreTouching(a, b)) continue;
            touching.Add(a.ActivationId < b.ActivationId ? new(a, a.ActivationId, b, b.ActivationId) : new(b, b.ActivationId, a, a.ActivationId));
        }
        // Sorted by activation, so that the order of events doesn't depend on positions.
        CollectionsMarshal.AsSpan(touching).Sort();
    }

    // Both lists are sorted, so one pass finds the contacts that have ended and marks the new ones.
    void ReportExits()
    {
        var current = CollectionsMarshal.AsSpan(touching);
        int next = 0;
        foreach (var old in reported)
        {
            for (; next < current.Length && current[next].Key < old.Key; next++) current[next].IsNew = true;
            if (next < current.Length && current[next].Key == old.Key) next++;
            else ReportExit(old);
        }
        for (; next < current.Length; next++) current[next].IsNew = true;
    }

    // A collider that was disabled meanwhile isn't notified: its object may already be reused from a pool.
    void ReportExit(in Contact contact)
    {
        bool notifyA = contact.IsAStillEnabled, notifyB = contact.IsBStillEnabled;
        if (notifyA) Notify(Kind.Exit, contact.A, contact.B);
        if (notifyB) Notify(Kind.Exit, contact.B, contact.A);
    }

    void ReportEntersAndStays()
    {
        nextReported.Clear();
        foreach (var contact in touching)
        {
            // Checked once for both sides, because the first listener may disable its own collider.
            bool notify = contact.IsAStillEnabled && contact.IsBStillEnabled;
            if (notify)
            {
                var kind = contact.IsNew ? Kind.Enter : Kind.Stay;
                Notify(kind, contact.A, contact.B);
                Notify(kind, contact.B, contact.A);
            }
            // A skipped enter is forgotten, but a contact whose stay was skipped must still end with an exit.
            if (notify || !contact.IsNew) nextReported.Add(contact);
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
            journal.Exception(fault);
        }
    }

    /// <summary>
    /// Returns true for colliders of the same object, of the same body, or of two bodies with a joint between them. These never
    /// touch each other.
    /// </summary>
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
