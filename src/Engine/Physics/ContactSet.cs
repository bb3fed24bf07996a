/*
 * Holds a record for each touching pair of colliders and turns what a physics step finds into
 * enter, stay and exit calls. Recheck marks the contacts of a changed collider as over, Begin
 * revives those that still hold or adds new ones, and Tell, run last, reports to both sides. A
 * record sits in the common list and, until it is dropped, in the lists of both its colliders.
 * Dropping takes it out of those two at once, but out of the common list only in Tidy, so the loop
 * in Tell can go on while handlers drop contacts.
 */
namespace Zindlewood.Engine;

/// <summary>Two colliders that touch.</summary>
sealed class Contact
{
    public Collider A = null!, B = null!;
    public bool IsTrigger, IsTold, IsOver, IsDropped;

    public Collider Other(Collider than) => ReferenceEquals(A, than) ? B : A;
}

/// <summary>All contacts between colliders. It tells the objects on both sides when a contact begins, lasts and ends.</summary>
sealed class ContactSet
{
    readonly List<Contact> contacts = [];
    readonly Stack<Contact> spare = new();

    public void Begin(Collider a, Collider b)
    {
        // The pair is in the lists of both colliders, so it is found whichever of the two comes
        // first.
        foreach (var known in a.contacts)
            if (ReferenceEquals(known.Other(a), b))
            {
                // IsTold stays as it was, so a revived contact goes on with Stay and hears no
                // second Enter.
                known.IsOver = false;
                return;
            }
        if (!spare.TryPop(out var contact))
            contact = new();
        (contact.A, contact.B) = (a, b);
        // Records from the spare stack still carry IsDropped, and Tell would skip them.
        contact.IsTrigger = contact.IsTold = contact.IsOver = contact.IsDropped = false;
        contacts.Add(contact);
        a.contacts.Add(contact);
        b.contacts.Add(contact);
    }

    /// <summary>Marks a collider's contacts as over; those that still hold are begun again right after.</summary>
    public void Recheck(Collider collider)
    {
        foreach (var contact in collider.contacts)
            contact.IsOver = true;
    }

    /// <summary>Forgets a collider's contacts; neither side is told.</summary>
    public void Drop(Collider collider)
    {
        // Drop shortens this list, which a foreach wouldn't survive.
        while (collider.contacts.Count > 0)
            Drop(collider.contacts[^1]);
    }

    static void Drop(Contact contact)
    {
        contact.IsDropped = true;
        contact.A.contacts.Remove(contact);
        contact.B.contacts.Remove(contact);
    }

    /// <summary>Tells both sides of each contact what became of it in this step.</summary>
    public void Tell()
    {
        for (var i = 0; i < contacts.Count; i++)
        {
            var contact = contacts[i];
            if (contact.IsDropped)
                continue;
            var isTrigger = contact.A.IsTrigger || contact.B.IsTrigger;
            // Enter is told again, in the other kind, when one side became a trigger or stopped
            // being one.
            if (!contact.IsTold || isTrigger != contact.IsTrigger)
            {
                (contact.IsTold, contact.IsTrigger) = (true, isTrigger);
                Tell(contact, News.Enter);
            }
            // The Enter handlers may have dropped the contact. Otherwise Stay follows in the same
            // step.
            if (contact.IsDropped)
                continue;
            // Leaves the colliders' lists before Exit is told; A and B stay set for the call.
            if (contact.IsOver)
                Drop(contact);
            Tell(contact, contact.IsOver ? News.Exit : News.Stay);
        }
        Tidy();
    }

    void Tidy()
    {
        // Closes the gaps in place: of three with the second dropped, the third moves to index 1
        // and one is cut off.
        var kept = 0;
        for (var i = 0; i < contacts.Count; i++)
            if (contacts[i].IsDropped)
                spare.Push(contacts[i]);
            else
                contacts[kept++] = contacts[i];
        contacts.RemoveRange(kept, contacts.Count - kept);
    }

    enum News { Enter, Stay, Exit }

    static void Tell(Contact contact, News news)
    {
        Tell(contact.A, contact.B, contact.IsTrigger, news);
        Tell(contact.B, contact.A, contact.IsTrigger, news);
    }

    static void Tell(Collider listener, Collider other, bool isTrigger, News news)
    {
        Tell(listener.Owner, other, isTrigger, news);
        if (listener.body is { } body && !ReferenceEquals(body.Owner, listener.Owner))
            Tell(body.Owner, other, isTrigger, news);
    }

    static void Tell(SceneObject listener, Collider other, bool isTrigger, News news)
    {
        for (var i = 0; i < listener.Components.Count; i++)
        {
            var component = listener.Components[i];
            // Asked anew before each component, as the handler before it may have destroyed or
            // switched off either side.
            if (component.IsGone || other.IsGone || !listener.IsActive)
                continue;
            try
            {
                // Stay between solid colliders has no case, so nobody is called.
                switch (news, isTrigger)
                {
                    case (News.Enter, true): (component as ITriggerEnter)?.OnTriggerEnter(other); break;
                    case (News.Stay, true): (component as ITriggerStay)?.OnTriggerStay(other); break;
                    case (News.Exit, true): (component as ITriggerExit)?.OnTriggerExit(other); break;
                    case (News.Enter, false): (component as ICollisionEnter)?.OnCollisionEnter(other); break;
                    case (News.Exit, false): (component as ICollisionExit)?.OnCollisionExit(other); break;
                }
            }
            catch (Exception exception)
            {
                Log.Error(exception, component);
            }
        }
    }
}
