/*
 * Runs one batch of parts: it counts those that reach their places, plays the right or wrong sound
 * with the creature's reaction, and signals when none is left. DragDropActivity calls Initialize
 * first, then SetToWaiting when the batch's turn comes, and Reset to make it ready for another
 * round.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Parts that lie about at the same time. The next batch comes when all of them are in their places.</summary>
public sealed class DragDropBatch : Component
{
    readonly List<DragDropPart> batchParts = [];
    readonly List<DragDropBatchReward> batchRewards = [];
    int completedCount;

    public required ActivitySounds CorrectPlaceSound { get; init; }
    public required ActivitySounds WrongPlaceSound { get; init; }

    public readonly Signal<DragDropBatch> OnBatchCompleted = new();

    public IReadOnlyList<DragDropPart> Parts => batchParts;

    public void Initialize(bool easyMode)
    {
        Owner.GetAllInChildren(batchParts, includeInactive: true);
        Owner.GetAllInChildren(batchRewards, includeInactive: true);
        InitBatchRewards();
        completedCount = 0;
        foreach (var part in batchParts)
        {
            part.Initialize(easyMode);
            part.OnPartCompleted.Add(Part_OnPartCompleted);
            part.OnPartIncorrect.Add(PlayIncorrectSound);
        }
        // A part that fits nowhere could never be placed, and the batch would never end.
        batchParts.RemoveAll(static part => part.Targets.Count == 0);
    }

    /// <summary>
    /// Puts each reward back to its starting opacity and switches it off, so that it stays hidden
    /// until ShowBatchRewards.
    /// </summary>
    public void InitBatchRewards()
    {
        foreach (var reward in batchRewards)
            reward.Initialize();
    }

    public void SetToWaiting()
    {
        Owner.SetActive(true);
        foreach (var part in batchParts)
            part.SetToWaiting();
    }

    void Part_OnPartCompleted(DragDropPart part)
    {
        SoundInterface.PlaySoundOneShot(CorrectPlaceSound);
        Character.Instance?.CharacterAnimations.PlayNod(queueIdle: true);
        // With three parts, counts 1 and 2 return below, and 3 ends the batch.
        completedCount++;
        if (completedCount < batchParts.Count)
            return;
        OnBatchCompleted.Raise(this);
        ShowBatchRewards();
    }

    public void ShowBatchRewards()
    {
        foreach (var reward in batchRewards)
            reward.Show();
    }

    void PlayIncorrectSound()
    {
        SoundInterface.PlaySoundOneShot(WrongPlaceSound);
        Character.Instance?.CharacterAnimations.PlaySurprised();
    }

    public void Reset()
    {
        foreach (var part in batchParts)
            part.Reset();
        InitBatchRewards();
        // A leftover count would end the next round early: with three parts, the first one placed
        // would make it 4.
        completedCount = 0;
    }
}
