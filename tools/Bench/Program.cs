using Zindlewood.Bench;

if (args is [EmptyWindow.Name])
{
    EmptyWindow.Show();
    return;
}

// With names it measures only those: figures, pictures, sequences, contacts, home, fullest, scenes, voyages, services, openings. The last one needs a screen.
(string Name, Action Measure)[] all =
[
    ("figures", Figures.Measure),
    ("pictures", Pictures.Measure),
    ("sequences", Sequences.Measure),
    ("contacts", Contacts.Measure),
    ("home", HomeIsland.Measure),
    ("fullest", FullestIsland.Measure),
    ("scenes", SceneTable.Measure),
    ("voyages", Voyages.Measure),
    ("services", Services.Measure),
    ("openings", Openings.Measure),
];
foreach (var (name, measure) in all)
    if (args.Length == 0 || args.Contains(name))
        measure();
