using Zindlewood.Engine;

namespace Zindle;

/// <summary>A building site. Its parts come in batches; with the last one it becomes what was to be built.</summary>
public sealed class DragDropActivity : QuitableActivity
{
    /// <summary>Seconds without a part under the finger until a hint shows where one belongs.</summary>
    const float Patience = 5;

    readonly List<DragDropBatch> batches = [];
    int batchIndex;

    /// <summary>True when parts may be let go farther away from their places.</summary>
    public bool EasyMode { get; init; }
    public required ActivitySounds CompleteSound { get; init; }
    public required DragDropBatches BatchParent { get; init; }
    public required DragDropWaiting WaitingStateObject { get; init; }
    public required DragDropCompleted CompletedStateObject { get; init; }

    public DragDropBatch? CurrentBatch { get => field.OrNull(); private set; }

    public override void Initialize()
    {
        base.Initialize();
        BatchParent.Owner.GetAllInChildren(batches, includeInactive: true);
        foreach (var batch in batches)
        {
            batch.Initialize(EasyMode);
            batch.OnBatchCompleted.Add(OnBatchCompleted);
            foreach (var part in batch.Parts)
            {
                part.OnPartPicked.Add(OnTaken);
                part.OnPartIncorrect.Add(() => PointAtNext(SecondsToHint(Patience)));
                part.OnPartCompleted.Add(_ => PointAtNext());
            }
            batch.Owner.SetActive(false);
        }
        ShowBuilt();
    }

    void ShowBuilt()
    {
        WaitingStateObject.Disable();
        CompletedStateObject.Enable();
        BatchParent.Disable();
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        BatchParent.Enable();
        (batchIndex, CurrentBatch) = (0, batches[0]);
        WaitingStateObject.Enable();
        CompletedStateObject.Disable();
    }

    public override void Begin()
    {
        base.Begin();
        WaitingStateObject.Disable();
        CurrentBatch?.SetToWaiting();
        PointAtNext();
    }

    /// <summary>Lets a hand show, after a while, how one of the remaining parts is dragged to a free place.</summary>
    void PointAtNext(float after = Patience)
    {
        DestroyHint();
        if (CurrentBatch?.Parts.FirstOrDefault(static part => !part.IsPartCompleted) is not { } part || part.Targets.FirstOrDefault(static place => !place.IsOccupied) is not { } place)
            return;
        InitializeHint();
        PlayHintSwipe(part.Owner, place.Owner, after);
    }

    void OnBatchCompleted(DragDropBatch batch)
    {
        batchIndex++;
        if (batchIndex == batches.Count)
        {
            Complete();
            return;
        }
        CurrentBatch = batches[batchIndex];
        CurrentBatch.SetToWaiting();
    }

    public override void Complete()
    {
        SoundInterface.PlaySoundOneShot(CompleteSound, Owner);
        base.Complete();
        ShowBuilt();
        CompletedStateObject.Celebrate();
    }

    public override void Reset()
    {
        foreach (var batch in batches)
        {
            batch.Reset();
            batch.Owner.SetActive(false);
        }
        CurrentBatch = null;
        DestroyHint();
        base.Reset();
    }
}
