using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Dresses a place for a party: garlands fall into place at the top of the screen, an arch of balloons grows, and poppers go off in the corners.</summary>
public sealed class PartyDecoration : Component, IUpdate
{
    const float ArchGrows = .8f, ArchShrinks = .35f;
    const float PopperRises = .35f, PopperAims = .25f, PopperRecoils = .12f, PopperStays = .7f, PopperSinks = .3f;
    static readonly Vector2 Recoil = new(20, 24);

    /// <summary>Paper that flies over half the screen.</summary>
    static readonly ParticleStyle Salute = Effects.Confetti with { Burst = 70, Spread = .22f, Speed = (12, 30), Drag = 2.4f, Life = (2, 3.4f) };

    Vector3 archScale;
    bool isUp, areGarlandsOut;

    public required IReadOnlyList<SkeletonGraphic> Garlands { get; init; }
    public required SceneObject Arch { get; init; }

    /// <summary>The poppers wait below the screen's lower corners.</summary>
    public required IReadOnlyList<SceneObject> Poppers { get; init; }

    protected override void OnCreated() => archScale = Arch.Place.LocalScale;

    public void PutUp()
    {
        isUp = true;
        Update();
        Arch.SetActive(true);
        Arch.Place.LocalScale = Vector3.Zero;
        Arch.TweenScale(archScale, ArchGrows).Ease(Ease.OutBack);
    }

    /// <summary>Garlands hang from the screen, so they go when the player leaves the party, and come when he does.</summary>
    public void Update()
    {
        if (isUp && IsSeen != areGarlandsOut)
            MoveGarlands(!areGarlandsOut);
    }

    bool IsSeen => Camera.Main?.Sees(Place.Position) != false;

    void MoveGarlands(bool areOut)
    {
        areGarlandsOut = areOut;
        foreach (var garland in Garlands)
        {
            garland.Owner.SetActive(true);
            garland.Puppet.Play(0, areOut ? "drop" : "leave");
            if (areOut)
                garland.Puppet.Queue(0, "idle", true);
        }
    }

    public void FirePoppers()
    {
        if (!IsSeen)
            return;
        foreach (var popper in Poppers)
            StartRoutine(Fire(popper));
    }

    static IEnumerator<Wait?> Fire(SceneObject popper)
    {
        var (hidden, side) = (popper.Rect.AnchoredPosition, MathF.Sign(popper.Place.LocalScale.X));
        var raised = hidden with { Y = -hidden.Y };
        try
        {
            popper.SetActive(true);
            yield return popper.TweenAnchored(raised, PopperRises).Ease(Ease.OutBack);
            yield return Yielder.Wait(PopperAims);
            (Salute with { Direction = new(side * .8f, 1, 0) }).PlayOnce(popper.Parent, popper.Place.Position);
            popper.TweenAnchored(raised - Recoil with { X = side * Recoil.X }, PopperRecoils).Ease(Ease.OutSine);
            yield return Yielder.Wait(PopperStays);
            yield return popper.TweenAnchored(hidden, PopperSinks).Ease(Ease.InBack);
        }
        finally
        {
            popper.CancelTweens();
            popper.Rect.AnchoredPosition = hidden;
            popper.SetActive(false);
        }
    }

    public void TakeDown()
    {
        isUp = false;
        if (areGarlandsOut)
            MoveGarlands(false);
        Arch.TweenScale(0, ArchShrinks).Ease(Ease.InBack);
    }

    /// <summary>Removes what is left of the decoration, however the party ended.</summary>
    public void Clear()
    {
        isUp = areGarlandsOut = false;
        foreach (var garland in Garlands)
            garland.Owner.SetActive(false);
        Arch.CancelTweens();
        Arch.SetActive(false);
    }
}
