/*
 * Holds the texts that name the kinds of social contractor.
 */
namespace Ostrel.Game.Definitions;

public static class SocialContractorType
{
    public const string RandomFriend = "random_friend";
    public const string Cm = "cm";
}
