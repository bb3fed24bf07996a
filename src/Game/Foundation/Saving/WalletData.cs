/*
 * Hands diamondCount, then keyCount, by reference to the given RecordFields, which can thus read
 * or replace them.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's diamonds and keys.</summary>
public sealed class WalletData : IRecord
{
    public int diamondCount;
    public int keyCount;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref diamondCount);
        fields.Field(ref keyCount);
    }
}
