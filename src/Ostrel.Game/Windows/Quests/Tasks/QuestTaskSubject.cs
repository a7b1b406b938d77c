namespace Ostrel.Game.Windows;

/// <summary>What a task is about. All of it is null where the definitions lack it.</summary>
internal static class QuestTaskSubject
{
    extension(IQuestTask task)
    {
        public BuildingDefinition? Building => Find<BuildingDefinition>(task, ObjectType.Building);

        public ShipDefinition? Ship => Find<ShipDefinition>(task, ObjectType.Ship);

        public MaterialDefinition? Goods => Find<MaterialDefinition>(task, ObjectType.Material);

        public ContractorDefinition? Contractor => Find<ContractorDefinition>(task, ObjectType.Contractor);

        public CaptainRarityDefinition? CaptainRarity => Find<CaptainRarityDefinition>(task, ObjectType.CaptainRarity);

        /// <summary>The material that its building makes at the first level.</summary>
        public int? FirstProduct =>
            task.Building?.GetLevelDefinition(GameContext.SynchronizedTime.Timestamp)?.Production is [var first, ..] ? first.MaterialDefId : null;

        public MapLocationDefinition? Place(ObjectType kind) => Find<MapLocationDefinition>(task, kind);
    }

    private static T? Find<T>(IQuestTask task, ObjectType kind)
        where T : Definition => GameContext.Definitions.GetDefinition<T>(kind, task.ObjectId);
}
