namespace Ostrel.Server;

/// <summary>What a start had to do about damage.</summary>
internal enum Recovery
{
    None,
    OlderState,
    NewCity,
}
