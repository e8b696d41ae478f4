/*
 * Names the places where a row of the inventory can be; moving a thing means giving its row
 * another of these values.
 */
namespace Clipcaster.Game.Items;

public enum InventorySpace
{
    Bag = 0,
    HomeSpace = 1,
    WorkbenchGaming = 2,
    WorkbenchDressing = 3,
    WorkbenchCooking = 4,
    WorkbenchConsole = 5,
    CurrentDressing = 6,
    Drones = 7,
    WorkbenchComputer = 8,
    Ordered = 9,
    WorkbenchDressingLooks = 10,
    Storage = 11,
    DroneHousing = 12,
    DroneFeature = 13,
    CurrentRecipe = 14,
    Wallet = 15,
    Fridge = 16,
    WorkbenchUnused = 17,
    FurnitureUnused = 18,
}
