using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A switch for each service that can be debugged.</summary>
public sealed class SDKDebuggingTab : ConsoleTab
{
    public override string Picture => "console/tab-sdk";

    protected override void Fill(SceneObject root, ConsolePage page) => root.Add(new ContentSDKDebugging { tList = page.List });
}
