/*
 * Checks that a second lock on a folder sees the first and can call it, with or without a link.
 */
namespace Zindlewood.Engine.Tests;

public class FolderLockTests
{
    [Fact]
    public void A_second_game_calls_the_first_one_and_hands_it_its_link()
    {
        var folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
        using (var first = new FolderLock(folder))
        using (var second = new FolderLock(folder))
        {
            Assert.True(second.IsHeldByAnother);
            Assert.False(first.WasCalled());
            second.CallHolder("game://island");
            Assert.Equal((true, "game://island"), (first.WasCalled(), first.TakeLink()));
            // The later call has no link and wipes out the one before, so the holder is called but
            // finds null.
            second.CallHolder("game://lost");
            second.CallHolder();
            Assert.Equal((true, null), (first.WasCalled(), first.TakeLink()));
        }
        Directory.Delete(folder, true);
    }
}
