namespace Ostrel.Game.Definitions;

public enum TileMapState
{
    Hidden,

    /// <summary>Announced, not begun.</summary>
    Waiting,
    Running,

    /// <summary>Over, but still shown.</summary>
    Cooldown,

    /// <summary>Not yet announced.</summary>
    HiddenFuture,
}

public enum TileMapTimeType
{
    None,
    EventTime,
    CustomTime,

    /// <summary>That of the first island of the hunt.</summary>
    InheritedTime,
}

public enum TileMapItemBadgeType
{
    None,
    Dynamite,
}

public enum TileMapItemRenderType
{
    Model,
    Texture,
}

public enum TileMapRewardDialogType
{
    Default,
    Animated,
}
