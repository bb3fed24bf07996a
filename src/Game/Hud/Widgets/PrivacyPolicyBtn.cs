using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens the privacy policy.</summary>
public sealed class PrivacyPolicyBtn : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent finger) => Show();

    public static void Show() => PrivacyPolicyController.Show();
}
