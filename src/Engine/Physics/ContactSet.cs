namespace Zindlewood.Engine;

/// <summary>Who touches whom, and who hears of it.</summary>
sealed class ContactSet
{
    readonly List<Contact> contacts = [];

    public void Begin(Collider a, Collider b)
    {
        foreach (var contact in contacts)
            if (contact.Is(a, b))
            {
                contact.IsOver = false;
                return;
            }
        contacts.Add(new(a, b));
    }

    /// <summary>Marks a collider's contacts as over; those that still hold are begun again right after.</summary>
    public void Recheck(Collider collider)
    {
        foreach (var contact in contacts)
            if (contact.Holds(collider))
                contact.IsOver = true;
    }

    public void Drop(Collider collider)
    {
        foreach (var contact in contacts)
            if (contact.Holds(collider))
                contact.IsDropped = true;
    }

    public void Of(Collider collider, List<Collider> found)
    {
        foreach (var contact in contacts)
            if (contact.Holds(collider) && !contact.IsDropped)
                found.Add(ReferenceEquals(contact.A, collider) ? contact.B : contact.A);
    }

    /// <summary>Tells both sides of each contact what became of it in this step.</summary>
    public void Tell()
    {
        var count = contacts.Count;
        for (var i = 0; i < count; i++)
        {
            var contact = contacts[i];
            if (contact.IsDropped)
                continue;
            if (!contact.IsTold)
            {
                contact.IsTold = true;
                Tell(contact, News.Enter);
            }
            if (contact.IsOver)
            {
                contact.IsDropped = true;
                Tell(contact, News.Exit);
            }
            else
                Tell(contact, News.Stay);
        }
        contacts.RemoveAll(static contact => contact.IsDropped);
    }

    enum News { Enter, Stay, Exit }

    static void Tell(Contact contact, News news)
    {
        var isTrigger = contact.A.IsTrigger || contact.B.IsTrigger;
        Tell(contact.A, contact.B, isTrigger, news);
        Tell(contact.B, contact.A, isTrigger, news);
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
            if (component.IsGone || other.IsGone || !listener.IsActive)
                continue;
            try
            {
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

    sealed class Contact(Collider a, Collider b)
    {
        public readonly Collider A = a, B = b;
        public bool IsTold, IsOver, IsDropped;

        public bool Holds(Collider collider) => ReferenceEquals(A, collider) || ReferenceEquals(B, collider);
        public bool Is(Collider a, Collider b) => !IsDropped && Holds(a) && Holds(b);
    }
}
