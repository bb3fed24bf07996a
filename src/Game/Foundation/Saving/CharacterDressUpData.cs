/*
 * Carries the skin name and slot choices that CharacterData stores as one of its records. Without
 * isFormatted, CharacterData.Repair discards the contents.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Dress-up choices of earlier versions; <see cref="DressupDataManager"/> takes them over once.</summary>
public sealed class CharacterDressUpData : IRecord
{
    public string currentSkinName = "";
    public List<SlotData> slotData = [];
    /// <summary>
    /// Starts as false, so CharacterData.ResetData sets it to true on the record it creates.
    /// </summary>
    public bool isFormatted;

    public List<SlotData> SlotsList => slotData;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref currentSkinName);
        fields.List(ref slotData);
        fields.Field(ref isFormatted);
    }

    /// <summary>
    /// One choice: a slot within a category, and the item in it. The numbers are stored as they
    /// come, without a range check.
    /// </summary>
    public sealed class SlotData : IRecord
    {
        public int mixedCatIndex;
        public int slotIndex;

        /// <summary>Counted from 1.</summary>
        public int itemIndexInSlot;
        public bool isNew;

        public void Describe(RecordFields fields)
        {
            fields.Field(ref mixedCatIndex);
            fields.Field(ref slotIndex);
            fields.Field(ref itemIndexInSlot);
            fields.Field(ref isNew);
        }
    }
}
