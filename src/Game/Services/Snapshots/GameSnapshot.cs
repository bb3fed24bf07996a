namespace Lumoria.SavedDataManager;

public enum SnapshotStorageType { Local, Online }

/// <summary>A saved state that has a name. Its path is a folder here, or the address of an archive.</summary>
public sealed record GameSnapshot(SnapshotStorageType storage_type, DateTime creation_date, string name, string path);
