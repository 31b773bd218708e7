/*
 * Runs the gemmi comparison when "files" is the sole argument, and otherwise hands the arguments
 * to BenchmarkDotNet's switcher.
 */
using BenchmarkDotNet.Running;
using Benchmarks;

if (args is ["files"]) LargeFiles.Run();
else BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
