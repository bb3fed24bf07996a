/*
 * Keeps its button hidden until ShowDressup opens the board and shows it. A press then runs
 * OnDressupApplied, which raises OnDressupDone and later clears the confetti.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The clothes on the first island. All are free there.</summary>
public sealed class TutorialDressupController : FinalDressupController
{
    /// <summary>
    /// 1.2 + 1 = 2.2 seconds, so the confetti is cleared one second after the time for joy is over.
    /// </summary>
    const float ParticlesEndAfter = Joy + 1;

    public readonly Signal OnDressupDone = new();

    protected override PombyType DressUpCharType => PombyType.Black;
    protected override bool InitItemsAsUnlocked => true;

    protected override void OnStarted()
    {
        InitSkin();
        BtnDone.HideImmediately();
    }

    public void ShowDressup()
    {
        Board.Show();
        BtnDone.Activate(true);
        BtnDone.Show();
    }

    public void HideDressup() => Board.Hide();

    protected override void OnDressupApplied()
    {
        base.OnDressupApplied();
        // Raised before the button begins to hide and before the wait for the confetti starts.
        OnDressupDone.Raise();
        BtnDone.Hide();
        StartRoutine(HideParticles());
    }

    public IEnumerator<Wait?> HideParticles()
    {
        yield return Yielder.Wait(ParticlesEndAfter);
        foreach (var effect in ConfirmParticles.Particles)
            effect.Clear();
    }
}
