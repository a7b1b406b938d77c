namespace Ostrel.Game.Commands;

/// <summary>Builds the hunt that is on, or the next to come, from what the login brought.</summary>
public sealed class TreasureHuntSetUp(JsonView login) : TreasureHuntCommand
{
    protected override void Act()
    {
        var stages = GameContext.TreasureHuntStages;
        var records = login.Object(TreasureHuntStagesModel.LoginKey);
        new TreasureHuntCreateStages(records).Execute();
        new TreasureHuntModelCreate(stages.Current).Execute();
        new TreasureHuntShopModelUpdate(stages.Current, login.Object(TagName.TilemapShop)).Execute();
        new TreasureHuntQuestsCreate(stages.Current, records).Execute();
        stages.WaitingLogin = Hunt.Initialized ? null : new JsonView(login.Element.Clone());
    }
}
