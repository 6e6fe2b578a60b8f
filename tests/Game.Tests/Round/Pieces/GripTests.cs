/*
 * Checks where a held piece lies between its slot and the hand. Move shifts it with the pointer,
 * and Left says how much of the rise remains, from 1 in the slot to 0 at full height.
 */
using System.Numerics;

namespace Patio.Game.Tests;

public class GripTests
{
    private readonly Grip grip = new(slot: new(-200, -600), pointer: new(-190, -620), height: 200);

    [Fact]
    public void A_piece_starts_in_its_slot_and_follows_the_hand_while_it_still_rises()
    {
        Assert.Equal(new(-200, -600), grip.Place);

        // The hand moves by (40, 30), and so does the piece.
        grip.Move(new(-150, -590), 1);
        Assert.Equal(new(-160, -570), grip.Place);

        grip.Left = 0;
        Assert.Equal(new(-150, -390), grip.Place);
    }

    [Fact]
    public void Below_the_place_where_it_was_picked_up_it_comes_closer_to_the_hand_and_no_further()
    {
        grip.Left = 0;

        // Below -620 the distance shrinks by half of the way, down to 100, and grows again as soon
        // as the hand turns back: from -900 up to -860 gives 120.
        foreach (var (to, above) in new[] { (-660f, 180f), (-820f, 100f), (-900f, 100f), (-860f, 120f), (-700f, 200f), (0f, 200f), (-600f, 200f) })
        {
            grip.Move(new(-190, to), 1);
            Assert.Equal(above, grip.Place.Y - to, 0.01f);
        }
    }

    [Fact]
    public void A_piece_that_is_held_by_its_middle_never_runs_away()
    {
        Grip held = new(Vector2.Zero, Vector2.Zero, 0) { Left = 0 };
        foreach (var y in new[] { -30f, -90, 40, -200 }) held.Move(new(3, y), 1);

        Assert.Equal(new(3, -200), held.Place);
    }
}
