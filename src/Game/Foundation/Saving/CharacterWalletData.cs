using System.Formats.Nrbf;
using System.Text;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The wallet's file. It holds a binary object stream, which is written here by hand and read without ever making an
/// object of a type that the file names.
/// </summary>
public sealed class CharacterWalletData : ObjectDataBase<CharacterWalletData>
{
    const string FileName = "CharacterWalletData_saved";
    const string ModuleName = "Zindlewood.Game";

    public WalletData WalletData { get; set; } = new();

    /// <summary>Diamonds that are spent, but still in the file.</summary>
    public int Unsettled { get; set; }

    protected override string FilePath => Path.Combine(DataPath, FileName);

    public override void Describe(RecordFields fields) => WalletData.Describe(fields);

    public bool FileExists() => SafeFile.Exists(FilePath);

    public override void ResetData() => WalletData = new();

    public override void ReadFromFile()
    {
        var namesFolder = false;
        WalletData = SafeFile.Read(FilePath, stream => Decode(stream, out namesFolder)) ?? new();
        // Testers share their files, so the folder's name has to go. That takes two saves, because the previous file is kept beside the new one.
        if (namesFolder && SaveToFile())
            SaveToFile();
        if (Config.SHOW_ME_THE_MONEY)
            (WalletData.diamondCount, WalletData.keyCount) = (1000, 1000);
    }

    public override bool SaveToFile() => SafeFile.Write(FilePath, Encode());

    /// <summary>The number of keys, raised if need be to one for each finished house, less the price of the zones that are open.</summary>
    public static int GetFixedKeyCount(int keyCount)
    {
        var earned = GameData.GetFullyUpgradedHousesCount();
        var spent = GameData.GetUnlockedEntrancesPriceSum();
        return keyCount + spent < earned ? earned - spent : keyCount;
    }

    /// <param name="stream">The file.</param>
    /// <param name="namesFolder">True for files of earlier versions with the path of their folder in them, which tells whose they are.</param>
    static WalletData? Decode(byte[] stream, out bool namesFolder)
    {
        namesFolder = false;
        if (NrbfDecoder.Decode(new MemoryStream(stream)) is not ClassRecord root || root.GetClassRecord("walletData") is not { } wallet)
            return null;
        namesFolder = root.HasMember("dataPath") && root.GetRawValue("dataPath") is not "";
        return new()
        {
            diamondCount = Math.Max(0, wallet.GetInt32("diamondCount")),
            keyCount = GetFixedKeyCount(wallet.GetInt32("keyCount")),
        };
    }

    byte[] Encode()
    {
        const byte Header = 0, ClassWithTypes = 5, Text = 6, Reference = 9, End = 11, Library = 12;
        const byte PrimitiveMember = 0, TextMember = 1, ClassMember = 4, Int32Type = 8;
        const int RootId = 1, LibraryId = 2, WalletId = 3, PathId = 4;

        var bytes = new MemoryStream();
        using var stream = new BinaryWriter(bytes, Encoding.UTF8);
        stream.Write(Header);
        stream.Write(RootId);
        stream.Write(-1);
        stream.Write(1);
        stream.Write(0);

        stream.Write(Library);
        stream.Write(LibraryId);
        stream.Write(ModuleName);

        stream.Write(ClassWithTypes);
        stream.Write(RootId);
        stream.Write("Zindle.CharacterWalletData");
        stream.Write(3);
        stream.Write("walletData");
        stream.Write("dataPath");
        stream.Write("ObjectDataBase`1+dataPath");
        stream.Write([ClassMember, TextMember, TextMember]);
        stream.Write("Zindle.WalletData");
        stream.Write(LibraryId);
        stream.Write(LibraryId);
        stream.Write(Reference);
        stream.Write(WalletId);
        stream.Write(Text);
        stream.Write(PathId);
        stream.Write("");
        stream.Write(Reference);
        stream.Write(PathId);

        stream.Write(ClassWithTypes);
        stream.Write(WalletId);
        stream.Write("Zindle.WalletData");
        stream.Write(2);
        stream.Write("diamondCount");
        stream.Write("keyCount");
        stream.Write([PrimitiveMember, PrimitiveMember, Int32Type, Int32Type]);
        stream.Write(LibraryId);
        stream.Write(WalletData.diamondCount + Unsettled);
        stream.Write(WalletData.keyCount);
        stream.Write(End);
        return bytes.ToArray();
    }
}
