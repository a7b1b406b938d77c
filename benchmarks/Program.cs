using Ostrel.Benchmarks;

CoreBenchmarks.Run();
HarbourBenchmarks.Run();
