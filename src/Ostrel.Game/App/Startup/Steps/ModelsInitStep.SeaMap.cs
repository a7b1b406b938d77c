/*
 * Fills the sea map's models from the login in two passes: the Init calls run for all of them
 * before the first Add call. FillModels calls it after the buildings, which the lighthouse check
 * below needs, and before the fleet, whose ships may be sailing to these places.
 */
namespace Ostrel.Game.App;

public sealed partial class ModelsInitStep
{
    /// <summary>
    /// The loop below adds locations kind by kind in this order; a kind missing here is not added
    /// by it.
    /// </summary>
    private static readonly ObjectType[] MapKinds =
    [
        ObjectType.Hometown, ObjectType.Dealer, ObjectType.Marketplace, ObjectType.Upgradeable,
        ObjectType.Crossroad, ObjectType.Supplier, ObjectType.EndlessContractor, ObjectType.Refresheable,
    ];

    /// <summary>First the places that were saved, then those that they have opened.</summary>
    private static void FillSeaMap(JsonView login)
    {
        var (outposts, map) = (GameContext.OutpostsModel, GameContext.MapModel);
        outposts.InitFog();
        outposts.InitOutposts(login);
        outposts.InitShiptreasures(login);
        GameContext.GlobalContractorsModel.InitContractors(login);
        GameContext.ContractorsModel.InitContractors(login);
        map.Init();
        map.InitLocations(login);
        map.InitShipwrecks(login);

        outposts.AddOutposts(dispatchAdded: false);
        GameContext.GlobalContractorsModel.AddContractors(dispatchAdded: false);
        GameContext.ContractorsModel.AddContractors(dispatchAdded: false);
        // A new endless contractor is announced, so that the server is asked for its first objective.
        foreach (var kind in MapKinds)
            map.AddLocations(null, kind, dispatchAdded: kind == ObjectType.EndlessContractor);
        // Stands after the loop so that it can take in the locations just added.
        map.UpdateNearestRefresh();

        // Everything below concerns social contracts and is skipped without a lighthouse. Work
        // meant for every player must go above this line.
        if (!GameContext.BuildablesModel.ExistBuildingType(BuildingType.Lighthouse))
            return;
        var social = GameContext.SocialContracts;
        social.InitContractors(login);
        social.InitRewards(login);
        social.UpdatePlaces(login.Object("social_contract_place") ?? default);
        social.NextSocialContract = login.Int("next_social_contract");
        social.SetTrigger();
    }
}
