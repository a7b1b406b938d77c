/*
 * Holds a closed set of platform objects, each of which wraps one text that TrackingID and
 * ToString both return. The class defines no equality of its own, so two platforms are equal only
 * when they are the same object.
 */
namespace Ostrel.Game.Foundation;

/// <summary>The platforms a client can run on, under the names that the server knows.</summary>
public sealed class AppConfigPlatform
{
    public static readonly AppConfigPlatform FacebookCanvas = new("facebook_canvas");
    public static readonly AppConfigPlatform PortalCanvas = new("portal_canvas");
    public static readonly AppConfigPlatform Desktop = new("desktop");
    public static readonly AppConfigPlatform Android = new("android");
    public static readonly AppConfigPlatform Ios = new("ios");
    public static readonly AppConfigPlatform Amazon = new("amazon");
    public static readonly AppConfigPlatform UnknownMobile = new("unknown_mobile");
    public static readonly AppConfigPlatform Unknown = new("unknown");

    private readonly string _name;

    /// <summary>
    /// Private, so that no other class can make a second object with the same name, which would not
    /// compare equal to the field.
    /// </summary>
    private AppConfigPlatform(string name) => _name = name;

    public string TrackingID => _name;

    public override string ToString() => _name;
}
