/*
 * Checks how make-up and slot attachments become a skin for a creature. Both tests start from the
 * skin "clothes/jacket" of the "adult" skeleton and look up the resulting sprites by slot name.
 * The nested types close the generic bases over two tiny enums, and the running game only supplies
 * the sprites.
 */
using Vestiro;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class MakeUpTests : IDisposable
{
    enum Colour { Lashes }

    enum Part { Lid, Corner }

    sealed class Brush : MakeUpDataBase<Colour, Part>;

    sealed class Eyes : MakeUpSlotAttachmentBase<Colour, Part>;

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Paint_goes_on_side_by_side_and_covers_the_right_places()
    {
        var (lid, corner) = (game.App.Resources.Sprite("effects/star"), game.App.Resources.Sprite("effects/heart"));
        var eyes = new Eyes
        {
            Type = Colour.Lashes,
            SpineSkinTemplateName = "clothes/jacket",
            MainSlotTypes = [Part.Lid],
            SpineAttachments = [new("jacket", FaceDirection.Front, Part.Lid), new("sleeve-left", FaceDirection.Left, Part.Corner), new("sleeve-right", FaceDirection.Left, Part.Lid)],
        };
        // The places read back in the opposite order to the one they were assigned in, so nothing
        // may rely on the order of assignment.
        Assert.Equal(["sleeve-right", "sleeve-left", "jacket"], eyes.SpineAttachments.Select(place => place.SkinSlotName));

        var brush = new Brush { Name = "brush", Type = Colour.Lashes, ToolSprite = lid, MakeUpSprites = new Dictionary<Part, Sprite> { [Part.Lid] = lid, [Part.Corner] = corner } };
        // The skin also has a "back" that no place above names, so it is left out of the
        // comparison. The other slots get their sprite through their part: jacket and sleeve-right
        // are Lid, sleeve-left is Corner.
        var painted = eyes.Paint(SkeletonData.Load("adult"), brush).Attachments.Where(part => part.Key.Name != "back").ToDictionary(part => part.Key.Name, part => part.Value.Sprite);
        Assert.Equal(new Dictionary<string, Sprite?> { ["jacket"] = lid, ["sleeve-left"] = corner, ["sleeve-right"] = lid }, painted);
    }

    [Fact]
    public void A_look_swaps_some_pictures_and_leaves_others_out()
    {
        var star = game.App.Resources.Sprite("effects/star");
        var look = new SpineSlotAttachment { SpineSkinTemplateName = "clothes/jacket", Attachments = new Dictionary<string, Sprite> { ["jacket"] = star }, DetachmentInfo = ["sleeve-left", "back"] };
        var (skin, jacket) = (look.GetAttachedSkin(SkeletonData.Load("adult")), SkeletonData.Load("adult").FindSkin("clothes/jacket")!);
        Assert.Equal(["jacket", "sleeve-right"], skin.Attachments.Keys.Select(key => key.Name).Order());
        Assert.Equal(star, skin.Attachments.Single(part => part.Key.Name == "jacket").Value.Sprite);
        // Two of the four slots were taken out of the look, yet the template still has four, so
        // the look must not change the skin it starts from.
        Assert.Equal(4, jacket.Attachments.Count);
    }
}
