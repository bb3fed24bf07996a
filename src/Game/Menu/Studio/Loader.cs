using Zindlewood.Engine;

/// <summary>
/// Loads the start menu while the studio's animation plays. Only a load that takes longer gets a bar. From the menu on,
/// <see cref="SceneLoader"/> changes the scenes.
/// </summary>
public sealed class Loader : Component, IUpdate
{
    const string AnimName = "owl_full_4";

    /// <summary>The start menu.</summary>
    const int NextScene = 1;

    /// <summary>The progress at which a load stops to wait for its activation.</summary>
    const float HoldingPoint = .9f;

    LoadOperation? asyncOperation;
    float progressValue;

    /// <summary>Seconds since the load has been ready.</summary>
    float timer;

    public required SceneObject ProgressBarHolder { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required SkeletonGraphic Animator { get; init; }

    /// <summary>The name of the next scene; empty for the start menu.</summary>
    public string SceneToLoad { get; init; } = "";

    bool IsAnimationOver => Animator.Puppet.Current(0)?.Animation?.Name != AnimName;

    protected override void OnCreated()
    {
        Animator.Puppet.Play(0, AnimName);
        Animator.Puppet.Queue(0, "idle", true);
        ProgressBar.Value = progressValue;
        ProgressBar.Update();
        ProgressBarHolder.SetActive(false);
        StartRoutine(Load());
    }

    IEnumerator<Wait?> Load()
    {
        yield return null;
        asyncOperation = App.Scenes.CanLoad(SceneToLoad)
            ? App.Scenes.Load(SceneToLoad, allowActivation: false)
            : App.Scenes.Load(NextScene, allowActivation: false);
        while (asyncOperation is { IsDone: false })
        {
            progressValue = Math.Clamp(asyncOperation.Progress / HoldingPoint, 0, 1);
            if (asyncOperation.Progress < HoldingPoint)
                timer = 0;
            yield return null;
        }
    }

    public void Update()
    {
        if (IsAnimationOver && !ProgressBarHolder.IsActive)
        {
            if (progressValue < 1)
                ShowLoader();
            else
                OnProgressBarDone();
        }
        if (asyncOperation is null)
            return;
        timer += Time.Delta;
        ProgressBar.Value = float.Lerp(ProgressBar.Value, progressValue, Math.Clamp(timer, 0, 1));
    }

    public void ShowLoader()
    {
        ProgressBarHolder.SetActive(true);
        ProgressBar.Value = progressValue;
        ProgressBar.OnDone(OnProgressBarDone);
    }

    void OnProgressBarDone() => asyncOperation?.AllowActivation = true;
}
