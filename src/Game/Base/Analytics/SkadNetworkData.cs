namespace Lumoria;

/// <summary>The numbers by which a phone's system knows the ad networks behind each mediation.</summary>
public sealed record SkadNetworkData(Skadnetworks skadnetworks);

public sealed record Skadnetworks(
    Mediation ironsource_mediation, Mediation admob_mediation, Mediation meta_mediation, Mediation gravite_mediation, Mediation playwire_mediation);

public sealed record Mediation(List<AdNetwork> ad_networks);

public sealed record AdNetwork(string name, List<string> skadnetworks_ids);
