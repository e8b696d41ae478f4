using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Career;

/// <summary>The Depot's merchandise stand: the tabs of the tickets' app that sell.</summary>
public sealed class UINetworkVexotickets : UIChallenges;
