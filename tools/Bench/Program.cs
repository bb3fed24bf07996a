using Zindlewood.Bench;

// With names it measures only those: figures, pictures, sequences, contacts, home.
(string Name, Action Measure)[] all =
[
    ("figures", Figures.Measure),
    ("pictures", Pictures.Measure),
    ("sequences", Sequences.Measure),
    ("contacts", Contacts.Measure),
    ("home", HomeIsland.Measure),
];
foreach (var (name, measure) in all)
    if (args.Length == 0 || args.Contains(name))
        measure();
