/*
 * Keeps one animation after another going on track 0: each one that completes calls Rest, which
 * starts the next.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The creature of the menu: it looks about, and is glad when it is tapped.</summary>
public sealed class MenuCreature : Component, IPointerClick
{
    static readonly string[] Idles = ["idle", "idle2", "idle3", "idle4"];

    public required SkeletonGraphic Figure { get; init; }

    protected override void OnStarted()
    {
        CustomizationSkinsManager.SetMainCharSkin(Figure);
        Rest();
    }

    void Rest()
    {
        // Half the draws pick among all four, so plain idle comes up in 62.5% of cases and each
        // other one in 12.5%.
        if (Figure.Puppet.Play(0, App.Random.Value < .5f ? App.Random.Pick(Idles) : "idle") is { } entry)
            entry.Completed.Add(_ => Rest());
    }

    public void OnPointerClick(PointerEvent finger)
    {
        SoundInterface.PlayRandomPombleVoice(null);
        if (Figure.Puppet.Play(0, "happy") is { } entry)
            entry.Completed.Add(_ => Rest());
    }
}
