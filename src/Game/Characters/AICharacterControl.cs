using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Characters;

/// <summary>Walks a character that nobody plays.</summary>
public sealed class AICharacterControl : Component
{
    const float nothing = float.Epsilon;

    float _prevRadius;
    float _prevHeight;

    public NavAgent? agent { get; private set; }

    /// <summary>Gives the agent its room among others, or takes it away from one who sits on a chair.</summary>
    public void SetActiveObstacleAI(bool active)
    {
        if (!agent.Exists())
            return;
        agent.Enabled = false;
        if (active)
            RestoreObstacleAI();
        else
            (agent.Height, agent.Radius) = (nothing, nothing);
        agent.Enabled = true;
    }

    public void RestoreObstacleAI()
    {
        if (!agent.Exists())
            return;
        if (_prevHeight > nothing)
            agent.Height = _prevHeight;
        if (_prevRadius > nothing)
            agent.Radius = _prevRadius;
    }

    protected override void WhenCreated()
    {
        agent = Get<NavAgent>();
        if (agent != null)
            (_prevRadius, _prevHeight) = (agent.Radius, agent.Height);
    }
}
