/*
 * Selects and clears traits on a TraitDisplay, then compares the sign, the pets and the resident's
 * stored traits. xUnit builds a new instance for each test, so the display made in the constructor
 * starts fresh each time. Within a test the calls build on each other, each starting from the
 * traits the last one left.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class TraitDisplayTests : RoomTests
{
    readonly TraitDisplay display;

    public TraitDisplayTests() => display = Spawn<TraitDisplay>(new TraitDisplayTemplate());

    [Fact]
    public void A_rainbow_comes_off_again_and_colours_that_are_no_longer_offered_are_none()
    {
        var noColour = display.Sign.NameRenderer.Style.Tint;
        display.OnTraitSelected(Traits.Colours.Data["colour-rainbow"]);
        Assert.All(display.Sign.NameRenderer.Layout.Letters.ToArray(), letter => Assert.NotNull(letter.Tint));
        // A new name means new letters, so the tints are checked again: the rainbow has to carry
        // over to all four.
        display.OnTraitSelected(Traits.Names.Data["Luna"]);
        Assert.Equal(4, display.Sign.NameRenderer.Layout.Letters.Length);
        Assert.All(display.Sign.NameRenderer.Layout.Letters.ToArray(), letter => Assert.NotNull(letter.Tint));

        display.OnTraitCleared(TraitTypes.Color);
        Assert.Equal(("LUNA", noColour), (display.Sign.NameRenderer.Text, display.Sign.NameRenderer.Style.Tint));
        display.OnTraitSelected(Traits.Colours.Data["colour-sky"]);
        Assert.Equal(("LUNA", Traits.Colours.Data["colour-sky"].Color), (display.Sign.NameRenderer.Text, display.Sign.NameRenderer.Style.Tint));

        // This writes past the display. Clearing the name then makes the sign show its colour
        // again, now from an id that Traits doesn't offer.
        display.Resident.SetTrait(TraitTypes.Color, "colour-of-long-ago");
        display.OnTraitCleared(TraitTypes.Name);
        Assert.Equal(("POMBLE", noColour), (display.Sign.NameRenderer.Text, display.Sign.NameRenderer.Style.Tint));
    }

    [Fact]
    public void There_is_one_pet_at_a_time_and_it_is_written_down()
    {
        var pets = display.Companions.Companions;
        foreach (var companion in Traits.Companions.Data.Values)
        {
            display.OnTraitSelected(companion);
            // Assert.Single fails on two active pets as well as on none, so the change must be
            // over within this time.
            game.Run(.6f);
            Assert.Equal(companion.Name, Assert.Single(pets, pet => pet.Owner.IsActive).CompanionId);
            Assert.Equal(companion.Name, display.Resident.GetTrait(TraitTypes.Animal));
        }
        display.OnTraitCleared(TraitTypes.Animal);
        Assert.DoesNotContain(pets, pet => pet.Owner.IsActive);
        Assert.Equal("", display.Resident.GetTrait(TraitTypes.Animal));

        game.Expect("No companion data with id: companion-dragon");
        display.Companions.EnableCompanion("companion-dragon", out var x);
        Assert.Equal(0, x);
    }
}
