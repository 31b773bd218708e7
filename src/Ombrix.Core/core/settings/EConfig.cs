namespace Ombrix.Core;

/// <summary>What one scene decides and a later scene reads, with the type of each value.</summary>
public enum EConfig
{
    /// <summary>bool</summary>
    IsInRoom = 0,
    /// <summary>bool</summary>
    IsOffline = 1,
    /// <summary>bool: in the tutorial</summary>
    IsOnboarding = 2,
    /// <summary>string</summary>
    RoomName = 3,
    /// <summary>bool: this client creates the room that it enters</summary>
    CreatingRoom = 4,
    /// <summary>string: shown once by the lobby</summary>
    LobbyErrorMessageOnLoad = 5,
    /// <summary>string</summary>
    NickName = 6,
    /// <summary>string</summary>
    RoomPassword = 7,
    /// <summary>List of string: files to open once the main scene stands</summary>
    PathToLoadInArborLab = 8,
    /// <summary>bool: ask the presenter to be let in</summary>
    RequestRoomPrivateAccess = 9,
}
