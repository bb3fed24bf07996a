using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The numbers by which a phone's system knows the ad networks behind each mediation.</summary>
[Asleep]
public sealed record SkadNetworkData(Skadnetworks skadnetworks);

[Asleep]
public sealed record Skadnetworks(
    Mediation ironsource_mediation, Mediation admob_mediation, Mediation meta_mediation, Mediation gravite_mediation, Mediation playwire_mediation);

[Asleep]
public sealed record Mediation(List<AdNetwork> ad_networks);

[Asleep]
public sealed record AdNetwork(string name, List<string> skadnetworks_ids);
