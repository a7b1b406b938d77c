using System.Text;
using Ostrel.Server;

// Saves without a pause until somebody kills it, and says which document has reached the disk.
using var server = StandInServer.Start(new ServerOptions { DataFolder = args[0], SignatureText = args[1], Log = _ => { } });
Console.WriteLine(server.Address);
var session = Console.ReadLine()!;
for (var level = 2; ; level++)
{
    await server.SaveDocument(session, 0, Encoding.UTF8.GetBytes($$"""{"level":{{level}},"filler":"{{new string('x', 100_000)}}"}"""));
    Console.WriteLine(level);
}
