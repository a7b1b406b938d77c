using System.Xml.Linq;

namespace Ostrel.Packer;

public sealed record BitmapFont(string Name, Picture Page, XElement Description);
