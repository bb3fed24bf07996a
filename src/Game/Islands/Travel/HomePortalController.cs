using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The portal at home: as long as one is open on an island, it stands here and leads there.</summary>
public sealed class HomePortalController : PortalController
{
    /// <summary>Where the portal stands.</summary>
    public required Vector3 SpawnPoint { get; init; }

    public override void Init()
    {
        Portal.Init(updateWhenInvisible: false);
        if (IsPortalActive && EnumExtensions.TryParseName<Scenes>(Data.Scene, out var island) && App.Scenes.CanLoad(Data.Scene))
        {
            Exit.SetTargetScene(island);
            Portal.Place.Position = SpawnPoint;
            Portal.Open();
            TogglePortalButton(true);
            return;
        }
        TogglePortalButton(false);
        GameData.ResetPortalData();
    }

    protected override void SpawnPortal()
    {
        if (!Portal.Owner.IsActive)
            return;
        if (CameraController.Instance is { } camera && Character.Instance is { } character && !camera.PointVisibleToCamera(Portal.JumpOutPosition))
        {
            camera.LookAt(Portal.FocusPoint, ZoomFactors.Close);
            character.Place.Position = Portal.JumpOutPosition;
        }
        Leave();
    }
}
