using Zindlewood.Engine;

namespace Zindle;

/// <summary>Parts that lie about at the same time. The next batch comes when all of them are in their places.</summary>
public sealed class DragDropBatch : Component
{
    readonly List<DragDropPart> m_batchParts = [];
    readonly List<DragDropBatchReward> m_batchRewards = [];
    int m_completedCount;

    public required ActivitySounds CorrectPlaceSound { get; init; }
    public required ActivitySounds WrongPlaceSound { get; init; }

    public readonly Signal<DragDropBatch> OnBatchCompleted = new();

    public IReadOnlyList<DragDropPart> Parts => m_batchParts;

    public void Initialize(bool easyMode)
    {
        Owner.GetAllInChildren(m_batchParts, includeInactive: true);
        Owner.GetAllInChildren(m_batchRewards, includeInactive: true);
        InitBatchRewards();
        m_completedCount = 0;
        foreach (var part in m_batchParts)
        {
            part.Initialize(easyMode);
            part.OnPartCompleted.Add(Part_OnPartCompleted);
            part.OnPartIncorrect.Add(PlayIncorrectSound);
        }
        // Nobody could ever place what fits nowhere.
        m_batchParts.RemoveAll(static part => part.Targets.Count == 0);
    }

    public void InitBatchRewards()
    {
        foreach (var reward in m_batchRewards)
            reward.Initialize();
    }

    public void SetToWaiting()
    {
        Owner.SetActive(true);
        foreach (var part in m_batchParts)
            part.SetToWaiting();
    }

    void Part_OnPartCompleted(DragDropPart part)
    {
        SoundInterface.PlaySoundOneShot(CorrectPlaceSound);
        Character.Instance?.CharacterAnimations.PlayNod(queueIdle: true);
        m_completedCount++;
        if (m_completedCount < m_batchParts.Count)
            return;
        OnBatchCompleted.Raise(this);
        ShowBatchRewards();
    }

    public void ShowBatchRewards()
    {
        foreach (var reward in m_batchRewards)
            reward.Show();
    }

    void PlayIncorrectSound()
    {
        SoundInterface.PlaySoundOneShot(WrongPlaceSound);
        Character.Instance?.CharacterAnimations.PlaySurprised();
    }

    public void Reset()
    {
        foreach (var part in m_batchParts)
            part.Reset();
        InitBatchRewards();
        m_completedCount = 0;
    }
}
