using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The hearts that are left in a game.</summary>
public sealed class SpotUiController : Component
{
    const float HeartWidth = 50, Margin = 28, PlateHeight = 64, HeartScale = .35f;

    readonly List<SkeletonGraphic> hearts = [];
    int shown;

    /// <summary>The plate that the hearts lie on.</summary>
    public required Image Panel { get; init; }

    /// <summary>Adds the hearts in the upper left corner, where the counters are at other times.</summary>
    public static SpotUiController Add(SceneObject canvas)
    {
        var plate = canvas.AddFrame("ui/plate-counter", default, new(108, -52), new(0, 1));
        plate.CatchesTaps = false;
        return canvas.Add(new SpotUiController { Panel = plate });
    }

    protected override void OnCreated() => Panel.Owner.SetActive(false);

    /// <param name="health">How many there are at the start.</param>
    public void SetMaxHealth(int health)
    {
        Panel.Owner.SetActive(true);
        Panel.Rect.SizeDelta = new(HeartWidth * health + Margin, PlateHeight);
        for (shown = 0; shown < health; shown++)
        {
            var place = Panel.Owner.AddChild("Heart");
            place.Rect.AnchoredPosition = new((shown - (health - 1) / 2f) * HeartWidth, 0);
            var heart = place.Add(new SkeletonGraphic { Skeleton = "heart", PixelsPerUnit = SpriteView.PixelsPerUnit * HeartScale });
            heart.Puppet.Play(0, "full", true);
            hearts.Add(heart);
        }
    }

    public void UpdateHealthValues(int targetHealth)
    {
        for (; shown > targetHealth; shown--)
            Change(hearts[shown - 1], "lost", "empty");
        for (; shown < Math.Min(targetHealth, hearts.Count); shown++)
            Change(hearts[shown], "back", "full");
    }

    static void Change(SkeletonGraphic heart, string movement, string then)
    {
        heart.Puppet.Play(0, movement);
        heart.Puppet.Queue(0, then, true);
    }
}
