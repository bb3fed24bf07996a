/*
 * Holds a skin name and a list of slot choices as one record inside CharacterData, whose Repair
 * replaces it with an empty one unless isFormatted is set.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Dress-up choices of earlier versions; <see cref="DressupDataManager"/> takes them over once.</summary>
public sealed class CharacterDressUpData : IRecord
{
    public string currentSkinName = "";
    public List<SlotData> slotData = [];
    /// <summary>
    /// False in a plain new record; code that makes one to be kept has to set it.
    /// </summary>
    public bool isFormatted;

    /// <summary>
    /// Hands out the stored list itself, so changes to it change the record.
    /// </summary>
    public List<SlotData> SlotsList => slotData;

    public void Describe(RecordFields fields)
    {
        fields.Field(nameof(currentSkinName), ref currentSkinName);
        fields.List(nameof(slotData), ref slotData);
        fields.Field(nameof(isFormatted), ref isFormatted);
    }

    public sealed class SlotData : IRecord
    {
        public int mixedCatIndex;
        public int slotIndex;

        /// <summary>Counted from 1.</summary>
        public int itemIndexInSlot;
        public bool isNew;

        public void Describe(RecordFields fields)
        {
            fields.Field(nameof(mixedCatIndex), ref mixedCatIndex);
            fields.Field(nameof(slotIndex), ref slotIndex);
            fields.Field(nameof(itemIndexInSlot), ref itemIndexInSlot);
            fields.Field(nameof(isNew), ref isNew);
        }
    }
}
