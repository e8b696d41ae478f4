using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Dialogues;

public class StageTests
{
    [Theory]
    [InlineData("Scenes/CityHall_Office", ClipcasterID.Alcaldesa)]
    [InlineData("Scenes/Street_CityCenter", ClipcasterID.Reme)]
    public void From_whichever_side_the_player_comes_both_face_each_other_and_neither_hides_the_other(string scene, ClipcasterID person)
    {
        using var game = TestGame.Start(scene);
        game.PlayUntil(() => CharacterBodies.Present(person) != null);
        var (player, other) = (PlayerManager.get.Player!, CharacterBodies.Present(person)!.Object);
        var talk = game.Author<DialogueGraph>("<DialogueGraph name='talk'><Line text='_dialogue_yes' /></DialogueGraph>");
        for (int side = 0; side < 360; side += 60)
        {
            var wanted = other.Position + Vector3.Transform(Vector3.UnitZ * 1.2f, ValueText.Turn(0, side, 0));
            if (!NavigationWorld.SamplePosition(wanted, 0.4f, out var ground))
                continue;
            PlayerManager.get.ThirdPersonCharacter!.Warp(ground.Position, Quaternion.Identity);
            game.Play(0.8f);
            GameStateDialogue.LaunchDialogue(talk, person);
            game.Play(0.8f);

            var lens = Camera.Main!;
            var (toPlayer, toOther) = (Sight(player), Sight(other));
            Assert.InRange(ThirdPersonCharacter.Angle(toPlayer, toOther), 6, 30);
            Assert.All([toPlayer, toOther], sight => Assert.InRange(ThirdPersonCharacter.Angle(lens.Object.Forward, sight), 0, lens.FieldOfView / 2));
            Assert.InRange(ThirdPersonCharacter.Angle(player.Forward, other.Position - player.Position), 0, 35);
            Assert.InRange(ThirdPersonCharacter.Angle(other.Forward, player.Position - other.Position), 0, 35);
            // The speaker's emotion is seen, although the eyes are on the other.
            game.Play(0.8f);
            var face = Vector3.Transform(Vector3.UnitZ, other.GetInChildren<Skeleton>()!.ObjectOf(Bone.Head).Rotation);
            Assert.InRange(ThirdPersonCharacter.Angle(face with { Y = 0 }, -toOther with { Y = 0 }), 0, 50);
            game.ReadTalk();

            Vector3 Sight(SceneObject figure) => figure.Position + Vector3.UnitY * 1.4f - lens.Object.Position;
        }
    }

    [Fact]
    public void While_a_line_shows_a_thing_its_edge_cuts_nobody_who_waits_there_and_those_who_talk_stay()
    {
        using var game = TestGame.StartAt(SceneType.CityHall_Office, 11);
        var passersby = NPCManager.get.randomNPC;
        passersby.PauseRandomNPC();
        var waiting = passersby.SpawnOneRandomCharacter(default, Quaternion.Identity, passersby.GetValidCosmetic(0, 0, 0), placeOnNavmesh: true)!.charBase;
        waiting.Object.Position = game.Scenes.FindObject("Office_Bench_1")!.Position with { Y = 0 };
        var mayor = TestGame.Person(ClipcasterID.Alcaldesa).CharBase;
        var talk = game.Author<DialogueGraph>("<DialogueGraph name='talk'><Line text='_dialogue_yes' shows='MedalCase' /></DialogueGraph>");
        GameStateDialogue.LaunchDialogue(talk, ClipcasterID.Alcaldesa);
        game.Play(1);
        Assert.Equal((true, false), (waiting.playerVisibility!.IsVeiled, mayor.playerVisibility!.IsVeiled));
        game.ReadTalk();
        game.Play(1);
        Assert.False(waiting.playerVisibility.IsVeiled);
    }
}
