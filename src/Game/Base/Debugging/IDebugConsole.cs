namespace Lumoria.Utils.Debug;

/// <summary>What the base services tell the testers' console while there is one.</summary>
public interface IDebugConsole
{
    /// <summary>True while the console is shown.</summary>
    bool IsOpen { get; }

    void InitDebugEntry(SDKDebug.ServiceName service);

    /// <summary>The privacy settings have changed.</summary>
    void UpdateInfo();

    void UpdateLastAdInfo(string ad_network, string ad_type, bool reward_given);
}
