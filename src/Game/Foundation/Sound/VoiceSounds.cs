namespace Zindle;

/// <summary>What creatures say. Kept as numbers in tables, so the order never changes.</summary>
public enum VoiceSounds
{
    PombleHappy01, PombleHappy02, PombleHappy03, PombleHappy04, PombleHappy05, PombleHappy06, PombleHappy07, PombleHappy08,
    DressupApprove, DressupApprove02, DressupBye, DressupCool, DressupHappy01, DressupHappy02, DressupHappy03, DressupHappy04, DressupNod,
    Empty,
}
