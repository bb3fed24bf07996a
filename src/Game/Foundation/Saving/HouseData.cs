/*
 * Holds one house: its number, name, tier, building status, countdown and creature. The creature
 * governs the rest: while it is no further than BABY, reading CurrentTier or Status resets the
 * stored value. It is made on first need from the house number, so that number has to be set
 * before any of these are read. The countdown needs both a start, stamped when Status is set to
 * BeingBuilt, and a length from SetDuration.
 */
using Zindlewood.Engine;

namespace Zindle;

public enum HouseStatus { Uncomplete = 0, BeingBuilt = 1, WaitingToBeUpgraded = 2, UpgradeFinished = 3 }

/// <summary>A house of the home island and its creature. Its countdown is that of the construction.</summary>
public sealed class HouseData : IRecord, ITimerData
{
    string name = "";
    int houseID;
    int currentTier;
    HouseStatus status;
    float buildDuration;
    string timestamp = "";
    ResidentData? residentData;

    public string Name
    {
        get => name;
        set => name = value;
    }

    public int HouseID
    {
        get => houseID;
        set => houseID = value;
    }

    /// <summary>0 until it is built. A house whose creature is still small has nothing built.</summary>
    public int CurrentTier
    {
        // The 0 is stored too: a tier of 2 that is read while the creature is small stays 0 after
        // it grows.
        get => currentTier = HasGrownResident ? currentTier : 0;
        set => currentTier = value;
    }

    public HouseStatus Status
    {
        // A tier above 0 outranks the stored status, so BeingBuilt and WaitingToBeUpgraded show
        // only while nothing is built.
        get
        {
            if (!HasGrownResident)
                status = HouseStatus.Uncomplete;
            else if (CurrentTier > 0)
                status = HouseStatus.UpgradeFinished;
            return status;
        }
        set
        {
            status = value;
            // Assigning BeingBuilt again restarts the countdown from now.
            if (value == HouseStatus.BeingBuilt)
                RecordTimeStamp();
        }
    }

    public bool IsFinished => Status == HouseStatus.UpgradeFinished;

    /// <summary>The creature of the house; made on first need.</summary>
    public ResidentData ResidentData
    {
        get
        {
            if (residentData is null)
                InitNewResidentData();
            return residentData!;
        }
        set => residentData = value;
    }

    /// <summary>
    /// Relies on the order of ResidentStatus: values above BABY count as grown.
    /// </summary>
    bool HasGrownResident => ResidentData.Status > ResidentStatus.BABY;

    /// <summary>Starts the house over with the creature that the house table gives it.</summary>
    public void InitNewResidentData()
    {
        (currentTier, status) = (0, HouseStatus.Uncomplete);
        residentData = new(HomeConfig.GetBabyType(houseID).ToString(), houseID);
    }

    public void UpdateData(string name, int houseID, int currentTier) => (this.name, this.houseID, this.currentTier) = (name, houseID, currentTier);

    /// <summary>
    /// The target's tier is read through the property, so a target with a small creature passes on
    /// 0.
    /// </summary>
    public void OverwriteData(HouseData target) => UpdateData(target.name, target.houseID, target.CurrentTier);

    public void RecordTimeStamp() => timestamp = RecordDate.NowAsText;
    public DateTime GetTimeStamp() => RecordDate.Begun(ref timestamp);
    public float GetDuration() => buildDuration;
    public void SetDuration(float seconds) => buildDuration = seconds;
    public void ReduceWaitTimeBy(float seconds) => RecordDate.MoveBack(ref timestamp, seconds);

    public void Describe(RecordFields fields)
    {
        fields.Field(ref name);
        fields.Always.Field(ref houseID);
        fields.Field(ref currentTier);
        fields.Choice(ref status);
        fields.Field(ref buildDuration);
        fields.Field(ref timestamp);
        fields.Record(ref residentData);
        // A negative duration becomes 0, which leaves no wait.
        buildDuration = Math.Max(0, buildDuration);
        RecordDate.KeepFromFuture(ref timestamp);
    }
}
