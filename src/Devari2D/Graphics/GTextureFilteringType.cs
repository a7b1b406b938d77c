/*
 * Upload checks only for Nearest; Linear is zero, hence the default value.
 */
namespace Devari2D;

public enum GTextureFilteringType : byte
{
    Linear,
    Nearest,
}
