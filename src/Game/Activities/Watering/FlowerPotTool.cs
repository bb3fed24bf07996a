using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The watering can: it pours for as long as a finger holds it.</summary>
public sealed class FlowerPotTool : ActivityTool
{
    bool isHidden, isPicked;
    Vector3 resting;

    public required ParticleView Water { get; init; }

    /// <summary>Splashes where drops land, on the ground or on a plant.</summary>
    public required ParticleView Splashes { get; init; }

    /// <summary>The light that asks the player to pick up the can.</summary>
    public required ParticleView Glow { get; init; }

    public readonly Signal OnToolPicked = new();
    public readonly Signal OnToolReleased = new();

    public override void Initialize()
    {
        base.Initialize();
        resting = Place.Position;
        Water.Cloud.Hit.Add(Land);
        Glow.Play();
    }

    void Land(Collider place, Vector3 at)
    {
        Splashes.Place.Position = at;
        Splashes.Emit();
        place.Owner.Get<IThirsty>()?.Drink();
    }

    protected override void SetToPicked()
    {
        SoundInterface.PlaySoundOneShot(ActivitySounds.WateringCanPickup, Owner);
        base.SetToPicked();
        StartParticles();
        Glow.Stop();
        (isHidden, isPicked) = (false, true);
        OnToolPicked.Raise();
    }

    protected override void SetToReleased()
    {
        SoundInterface.StopSoundAt(Owner);
        base.SetToReleased();
        StopParticles();
        Glow.Play();
        isPicked = false;
        OnToolReleased.Raise();
    }

    public override void Hide()
    {
        isHidden = true;
        SoundInterface.StopSoundAt(Owner);
        base.Hide();
        StopParticles();
    }

    public void StartParticles() => Water.Play();

    public void StopParticles() => Water.Stop();

    public override void Update()
    {
        base.Update();
        if (IsToolPicked && Camera.Main is { } camera)
            Place.Position = OverPlants(camera.Place.Position);
        if (isPicked && !isHidden)
            SoundInterface.PlaySoundSafe(ActivitySounds.WateringPourWater, Owner, loop: true);
    }

    /// <summary>The place under the finger that lies right above the row of plants, so that the water falls on them wherever the player holds the can.</summary>
    Vector3 OverPlants(Vector3 eye)
    {
        var way = Place.Position - eye;
        var place = eye + way * ((resting.Z - eye.Z) / way.Z);
        return place with { Y = Math.Max(place.Y, resting.Y) };
    }
}
