using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Keeps the count of <see cref="DressupTracker"/> over all runs, for players who have been counted from their first one on.</summary>
public sealed class DressupOpenedCountTracker : Component
{
    readonly DressupOpenedCountData dressupOpenedCountData = new();
    int openedCountOnStartup;

    protected override void OnStarted()
    {
        dressupOpenedCountData.InitializeData();
        openedCountOnStartup = dressupOpenedCountData.OpenedCount;
        if (dressupOpenedCountData.HasDataExisted || SavedData.session_num == 1)
            DressupTracker.OnPopupOpened.Add(UpdateTrackerData);
    }

    public void UpdateTrackerData()
    {
        dressupOpenedCountData.UpdateCount(openedCountOnStartup + DressupTracker.PopupOpenedCount);
        dressupOpenedCountData.SaveToFile();
    }
}
