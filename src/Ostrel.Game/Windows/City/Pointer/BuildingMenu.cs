namespace Ostrel.Game.Windows;

/// <summary>The plainer menu that also knows factories with recipes, and leads to their window.</summary>
public sealed class BuildingMenu : BuildingMenuNew
{
    protected override string ActionState => Data.Type == BuildingType.RecipeFactory ? "PRODUCTION" : base.ActionState;

    protected override void OnAction()
    {
        if (Data.Type == BuildingType.RecipeFactory)
            GameContext.UI.Show(UIView.BuildingProduction, UILayerType.Window, new RecipeFactoryData(Data));
        else
            base.OnAction();
    }
}
