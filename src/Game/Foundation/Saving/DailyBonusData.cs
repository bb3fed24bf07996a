/*
 * Allows one gift per calendar day and counts through indexes 0 to 6, then stops at -1.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Which of the seven daily gifts comes next.</summary>
public sealed class DailyBonusData : IRecord
{
    const int MaxDailyBonuses = 7;
    const int AllTaken = -1;

    /// <summary>
    /// The earliest date there is, so the first gift needn't wait for a day to pass.
    /// </summary>
    string lastTimeTaken = RecordDate.ToText(DateTime.MinValue);
    int upcomingIndex;

    public int UpcomingIndex => upcomingIndex;

    [Asleep]
    public bool CanClaimDailyBonus =>
        upcomingIndex != AllTaken && RecordDate.Begun(ref lastTimeTaken).Date < RecordDate.Now.Date && Config.DAILY_BONUS_ENABLED;

    [Asleep]
    public void TakeDailyBonus()
    {
        lastTimeTaken = RecordDate.NowAsText;
        // For example, 5 becomes 6, and 6 becomes -1, after which nothing can be claimed.
        upcomingIndex = upcomingIndex + 1 < MaxDailyBonuses ? upcomingIndex + 1 : AllTaken;
    }

    public void Describe(RecordFields fields)
    {
        fields.Field(ref lastTimeTaken);
        fields.Field(ref upcomingIndex);
    }
}
