/*
 * Swaps keys for diamonds in the balance, refusal sound and payment that KeyLock's purchase steps
 * use.
 */
namespace Zindle;

/// <summary>A lock that takes diamonds.</summary>
public sealed class DiamondLock : KeyLock
{
    protected override int Balance => Wallet.Instance?.DiamondBalance ?? 0;
    protected override UISounds NotEnoughSound => UISounds.NotEnoughDiamonds;

    protected override bool Pay(Wallet wallet) => wallet.SpendDiamonds(Price);
}
