namespace Zindlewood.Engine;

/// <summary>Shows particles, in the world or on a canvas.</summary>
public interface IParticles
{
    ParticleCloud Cloud { get; }
    SceneObject Owner { get; }

    /// <summary>True when the object is to be destroyed once the effect is over.</summary>
    bool DestroysWhenDone { get; set; }
}

public static class Particles
{
    extension(IParticles effect)
    {
        /// <summary>How many live now.</summary>
        public int LiveCount => effect.Cloud.Live.Length;

        /// <summary>True while the effect emits particles or any of them lives.</summary>
        public bool IsPlaying => effect.Cloud.IsEmitting || effect.Cloud.Live.Length > 0;

        public void Play() => effect.Cloud.Play();

        /// <summary>Emits no more particles; those that live stay until their end.</summary>
        public void Stop() => effect.Cloud.Stop();

        /// <summary>Removes all particles at once.</summary>
        public void Clear() => effect.Cloud.Clear();

        /// <summary>Emits some at once, whether it plays or not.</summary>
        public void Emit(int count = 1) => effect.Cloud.Emit(count, effect.Owner.Place);

        internal void Animate(float seconds)
        {
            var wasPlaying = effect.IsPlaying;
            if (!effect.Cloud.Advance(seconds, effect.Owner.Place) && wasPlaying && effect.DestroysWhenDone)
                effect.Owner.Destroy();
        }
    }

    /// <summary>Plays an effect once at a place; its object ends by itself.</summary>
    /// <param name="style">What to play.</param>
    /// <param name="parent">What it moves with, or null.</param>
    /// <param name="position">In the world, or on the canvas of the parent.</param>
    /// <param name="size">Scales the particles.</param>
    /// <param name="order">In the world, things with a lower order lie behind the particles, even if they are nearer to the camera.</param>
    public static IParticles PlayOnce(this ParticleStyle style, SceneObject? parent, System.Numerics.Vector3 position, float size = 1, int order = 0)
    {
        var app = App.Current;
        var thing = parent?.AddChild("particles") ?? app.World.Create("particles");
        thing.Place.Position = position;
        IParticles effect = thing.Place is RectPlacement
            ? thing.Add(new ParticleGraphic { Style = style, DestroysWhenDone = true })
            : thing.Add(new ParticleView { Style = style, Order = order, DestroysWhenDone = true });
        effect.Cloud.Size = size;
        effect.Play();
        return effect;
    }
}
