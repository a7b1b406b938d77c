namespace Ostrel.UI;

/// <summary>States as bits: the mask holds the groups they belong to.</summary>
public readonly record struct StateCode(uint Mask, uint Value)
{
    public bool IsActive(uint current) => (current & Mask) == Value;
}
