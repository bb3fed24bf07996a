using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens the privacy policy. It is to be seen only when there is something to open; the configuration may name a page at any time.</summary>
public sealed class PrivacyPolicyBtn : Component, IPointerClick
{
    public required Graphic Face { get; init; }

    protected override void OnEnabled()
    {
        ShowFace();
        AppConfig.OnConfigInitialized.Add(ShowFace);
    }

    void ShowFace() => Face.Enabled = PrivacyPolicyController.CustomPrivacyPolicyHandler is not null || PrivacyPolicyController.GetPrivacyPolicyURL() != "";

    public void OnPointerClick(PointerEvent finger) => Show();

    public static void Show() => PrivacyPolicyController.Show();
}
