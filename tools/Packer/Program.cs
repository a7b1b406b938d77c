using Ostrel.Packer;

if (args is not ["pack", var content, var output, var cache])
{
    Console.Error.WriteLine("usage: Packer pack CONTENT OUTPUT CACHE");
    return 2;
}
return new ContentPacker(content, output, cache).Run(Console.Out) ? 0 : 1;
