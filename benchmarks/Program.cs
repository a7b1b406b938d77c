using Ostrel.Benchmarks;

CoreBenchmarks.Run();
DefinitionsBenchmarks.Run();
HarbourBenchmarks.Run();
AssetsBenchmarks.Run();
UIBenchmarks.Run();
