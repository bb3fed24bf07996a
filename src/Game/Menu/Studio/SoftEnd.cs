using Zindle;
using Zindlewood.Engine;

/// <summary>Lets the studio's picture fade away over the next scene, instead of vanishing with its own.</summary>
public sealed class SoftEnd : Component
{
    const float Seconds = .7f;

    protected override void OnCreated()
    {
        Owner.Persist();
        App.Scenes.SceneLoaded.Add(FadeOver);
    }

    void FadeOver(Scene scene, LoadMode mode)
    {
        if (scene.Name == StudioScene.Name || mode != LoadMode.Single)
            return;
        Owner.Need<Canvas>().SortingOrder = CanvasOrder.Loading;
        var group = Owner.Add(new CanvasGroup { CatchesTaps = false });
        StartRoutine(Fade(group));
    }

    IEnumerator<Wait?> Fade(CanvasGroup group)
    {
        yield return App.Pages.Ready;
        group.TweenAlpha(0, Seconds).Ease(Ease.InOutSine).OnComplete(() => Owner.Destroy());
    }
}
