using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The place where a friend's pet sits; there is one at a time.</summary>
public sealed class CompanionEnabler : Component
{
    const float GrowingSeconds = .5f;

    public required IReadOnlyList<CompanionData> Companions { get; init; }

    protected override void OnCreated() => DisableAllCompanions();

    public void DisableAllCompanions()
    {
        foreach (var companion in Companions)
            companion.Owner.SetActive(false);
    }

    /// <summary>Shows one pet in place of the one before.</summary>
    /// <param name="id">The name of the trait.</param>
    /// <param name="xPosition">Where it sits, seen from here.</param>
    public void EnableCompanion(string id, out float xPosition)
    {
        DisableAllCompanions();
        xPosition = 0;
        if (Companions.FirstOrDefault(companion => companion.CompanionId == id) is not { } chosen)
        {
            Log.Error($"No companion data with id: {id}", this);
            return;
        }
        var pet = chosen.Owner;
        pet.Place.LocalPosition = new(xPosition = chosen.LocalOffset, 0, 0);
        pet.SetActive(true);
        var puppet = chosen.SkeletonAnimation.Puppet;
        puppet.SetSkin(chosen.Skin);
        puppet.FreeSlots();
        puppet.TimeScale = chosen.AnimationTimeScale;
        puppet.Play(0, chosen.IdleAnimation, loop: true);
        foreach (var slot in chosen.AttachmentsToHide)
            puppet.FixSlot(slot, "none");
        pet.CancelTweens();
        pet.Place.LocalScale = Vector3.Zero;
        pet.TweenScale(1, GrowingSeconds).Ease(Ease.OutElastic);
    }
}
