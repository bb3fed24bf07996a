using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A place for a part, drawn as its outline.</summary>
public sealed class DragDropTarget : Component, IUpdate
{
    /// <summary>Units by which a part lies in front of its place: in one plane with it, the two pictures would flicker.</summary>
    const float InFront = .001f;

    // While a part that fits is under the finger: how fast and how much the outline swells, and its light's least opacity. Calm is the outline's opacity at other times.
    const float GlowSpeed = 7, GlowSize = .05f, LeastLight = .5f, Calm = .8f;

    readonly List<DragDropPartReward> partRewards = [];
    bool initialized;
    int originalRenderOrder;

    public required PieceView Outline { get; init; }

    /// <summary>Shines behind the outline.</summary>
    public required PieceView Light { get; init; }

    public Vector3 Position { get; private set; }

    /// <summary>The angle of a part that is placed here.</summary>
    public float LocalRotation { get; private set; }

    public int OriginalSortingOrder => originalRenderOrder;
    public int SortingLayerID => Outline.SortingLayer;
    public bool IsOccupied { get; set; }

    public void Initialize()
    {
        if (initialized)
            return;
        (Position, LocalRotation, originalRenderOrder) = (Place.Position - Place.Forward * InFront, Place.LocalAngle, Outline.Layer);
        InitializeRewards();
        (initialized, IsOccupied) = (true, false);
    }

    public void InitializeRewards()
    {
        partRewards.Clear();
        Owner.GetAllInChildren(partRewards, includeInactive: true);
        foreach (var reward in partRewards)
            reward.Initialize();
    }

    public void Enable()
    {
        Outline.Enabled = true;
        Glow(false);
    }

    /// <summary>Called when a part has arrived here: it replaces the outline.</summary>
    public void Disable()
    {
        ShowRewards();
        Outline.Enabled = false;
    }

    /// <summary>Reserves the place for a part that is on its way here.</summary>
    public void Assign()
    {
        IsOccupied = true;
        SetRenderOrder(originalRenderOrder);
    }

    public void Reset()
    {
        initialized = false;
        SetRenderOrder(originalRenderOrder);
        foreach (var reward in partRewards)
            reward.Reset();
    }

    public void SetRenderOrder(int order) => (Outline.Layer, Light.Layer) = (order, order - 1);

    public void RenderBelowPickedPart(int pickedUpPartLayer) => SetRenderOrder(pickedUpPartLayer - 1);

    public void ShowRewards()
    {
        foreach (var reward in partRewards)
        {
            reward.Show();
            // The decoration lies right behind the part.
            (reward.Picture.SortingLayer, reward.Picture.Layer) = (SortingLayerID, originalRenderOrder - 1);
        }
    }

    /// <summary>Shows whether the part under the finger would fit here.</summary>
    public void Glow(bool glows)
    {
        Light.Enabled = glows;
        Place.LocalScale = Vector3.One;
        Outline.Tint = Tint.White.WithAlpha(glows ? 1 : Calm);
    }

    public void Update()
    {
        if (!Light.Enabled)
            return;
        var wave = .5f + .5f * MathF.Sin(GlowSpeed * (float)Time.Now);
        Place.LocalScale = new(1 + GlowSize * wave);
        Light.Tint = Light.Tint.WithAlpha(float.Lerp(LeastLight, 1, wave));
    }
}
