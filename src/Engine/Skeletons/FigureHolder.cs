/*
 * Makes the puppet on first use from the skeleton and skin names, and remembers across skeletons
 * whether it is shown.
 */
namespace Zindlewood.Engine;

/// <summary>The figure behind a component: made when first asked for, and made anew for another skeleton.</summary>
sealed class FigureHolder
{
    Puppet? puppet;
    string skeleton = "";
    bool isShown;

    /// <summary>
    /// Read only when a puppet is made; setting it later doesn't change the existing one.
    /// </summary>
    public string? SkinName { get; set; }

    public string Skeleton
    {
        get => skeleton;
        set
        {
            if (skeleton == value)
                return;
            if (puppet is not null)
            {
                // Without this, the dropped puppet's pages would stay in use.
                puppet.HoldPages(false);
                (puppet, SkinName) = (null, null);
            }
            skeleton = value;
        }
    }

    public Puppet Puppet
    {
        get
        {
            if (puppet is null)
            {
                puppet = new(SkeletonData.Load(skeleton));
                if (SkinName is not null)
                    puppet.SetSkin(SkinName);
                if (isShown)
                    puppet.HoldPages(true);
            }
            return puppet;
        }
    }

    public void Show(bool show)
    {
        isShown = show;
        // A puppet made here may hold its pages already; HoldPages releases them first, so nothing
        // is held twice.
        Puppet.HoldPages(show);
    }
}
