/*
 * Pairs a finished page of letters with the XML that describes it.
 */
using System.Xml.Linq;

namespace Ostrel.Packer;

public sealed record BitmapFont(Picture Page, XElement Description);
