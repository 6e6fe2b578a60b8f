// Records, configuration and buses are static: two tests at once would play in the same game.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
