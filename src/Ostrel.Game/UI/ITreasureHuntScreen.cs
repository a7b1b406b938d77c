namespace Ostrel.Game.UI;

/// <summary>What commands and the display ask of the treasure hunt's scene.</summary>
public interface ITreasureHuntScreen : ISceneScreen
{
    TreasureHuntConfigData ConfigData { get; }

    bool IsLoading { get; }

    /// <summary>Clouds close over the map; the call comes when they have.</summary>
    void Lock(Action? onLocked = null);

    void Unlock(Action? onUnlocked = null);

    /// <summary>Loads the map that the model holds now.</summary>
    void Reload();

    /// <summary>The point of the map that lies under one of the stage now.</summary>
    GPoint GetIsoPosition(double stageX, double stageY);

    /// <summary>A tap at a point of the map.</summary>
    void Click(GPoint point);

    /// <summary>The ship shakes at a tap that it cannot follow, and water ripples.</summary>
    void SpawnFeedback(bool isWaterTile);

    bool IsPositionInsideCamera(int isoX, int isoY);

    /// <summary>In pixels of the stage.</summary>
    GPoint GetStagePosition(int isoX, int isoY);

    void CenterCameraToPosition(int isoX, int isoY);
}
