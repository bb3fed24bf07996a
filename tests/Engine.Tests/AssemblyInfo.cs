// One game runs at a time in a process, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
