global using Clipcaster.Engine.Assets;
global using Clipcaster.Engine.Platform;
global using Clipcaster.Engine.Scenes;
global using Clipcaster.Engine.Tasks;
global using Clipcaster.Game.Core;
global using Clipcaster.Game.Data;
