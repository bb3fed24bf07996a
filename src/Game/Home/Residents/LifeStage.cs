using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a resident does in one stage of its life, and how it takes food then.</summary>
abstract class LifeStage(BabyPomble resident)
{
    protected BabyPomble Resident => resident;
    protected App App => resident.App;
    protected AnimationWrapper Animator => resident.Animator;

    /// <summary>Called once a frame.</summary>
    public virtual void Update() { }

    /// <summary>Called when a finger is put on it.</summary>
    public virtual void OnPressed() { }

    /// <summary>Whether it would take a food that is held out to it now.</summary>
    public virtual bool Takes(FoodType food) => false;

    public virtual bool TryFeed(FoodType food) => false;
}
