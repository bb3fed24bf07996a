using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that the player can water.</summary>
public interface IThirsty
{
    /// <summary>Called when a drop of water has hit it.</summary>
    void Drink();
}

/// <summary>A plant's movement that only goes on as long as water falls on it.</summary>
/// <param name="plant">Where the sound of growing comes from.</param>
/// <param name="speed">How fast each drop makes it grow.</param>
sealed class Growth(Component plant, float speed)
{
    /// <summary>How fast the effect of a drop wears off.</summary>
    const float DampSpeed = 2.5f;

    AnimationEntry? movement;
    float timeScale;

    public ProgressBar? ProgressBar { get => field.OrNull(); set; }

    public void Begin(AnimationEntry? movement, Action<string>? onMoment = null)
    {
        this.movement = movement;
        movement?.TimeScale = 0;
        if (onMoment is not null)
            movement?.EventHappened.Add((_, moment) => onMoment(moment));
        ProgressBar?.Reset();
        ProgressBar?.Appear();
        ProgressBar?.BeginProgress();
    }

    public void Drink() => timeScale = speed * Clock.Step;

    /// <summary>Grows for one frame; true when the plant is fully grown.</summary>
    public bool Advance()
    {
        if (movement is null or { IsComplete: true })
            return movement is not null;
        movement.TimeScale = Math.Clamp(timeScale, 0, 1);
        timeScale = MathHelper.MoveTowards(timeScale, 0, DampSpeed * plant.Time.Delta);
        if (timeScale > 0)
            SoundInterface.PlaySoundSafe(ActivitySounds.WateringPlantGrowing, plant.Owner, loop: true);
        else
            SoundInterface.StopSoundAt(plant.Owner);
        ProgressBar?.UpdateProgress(movement.Time / movement.Length);
        return false;
    }

    public void End()
    {
        SoundInterface.StopSoundAt(plant.Owner);
        (movement, timeScale) = (null, 0);
        ProgressBar?.Disappear();
    }
}
