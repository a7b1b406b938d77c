using Ostrel.Benchmarks;

CoreBenchmarks.Run();
