/*
 * Three mutable coordinates, with a W that stays 0 unless given.
 */
namespace Devari2D;

public record struct GVector3D(double X, double Y, double Z, double W = 0);
