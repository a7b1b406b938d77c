/*
 * Names three horizontal alignments, stored as one byte each.
 */
namespace Devari2D;

public enum GHAlignType : byte
{
    Left,
    Center,
    Right,
}
