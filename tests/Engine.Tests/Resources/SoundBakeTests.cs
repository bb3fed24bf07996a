/*
 * Bakes sounds from written recipes and scores and listens to the result by measuring the samples.
 * A good text must give an empty report from Bake; then Open starts an app whose clips are fetched
 * by folder and name. PitchAt finds the pitch of a stretch of a clip, which shows whether the
 * right note sounds at the right time. The last test feeds in wrong texts and compares the start
 * of the report.
 */
namespace Zindlewood.Engine.Tests;

public class SoundBakeTests
{
    /// <summary>The pitch of a stretch of the left side, measured by how often its wave rises through zero.</summary>
    static float PitchAt(SoundClip clip, float from, float to)
    {
        // Samples of the channels lie interleaved, so frame times the number of channels is the
        // left sample of that frame.
        var (samples, rises, first, last) = (clip.Samples.ToArray(), 0, 0, 0);
        // The loop also reads the frame after the current one, so the stretch must end before the
        // clip does.
        for (var frame = (int)(from * clip.Rate); frame < (int)(to * clip.Rate); frame++)
            if (samples[frame * clip.Samples.Channels] < 0 && samples[(frame + 1) * clip.Samples.Channels] >= 0)
            {
                last = frame;
                if (rises++ == 0)
                    first = frame;
            }
        // From the first rise to the last there is one wave fewer than there are rises: 440 Hz
        // over .15 s gives about 66 rises and 65 waves. Counting between rises keeps the cut waves
        // at both ends out of the result. A stretch with a single rise gives 0 / 0, which is not a
        // number and fails the comparison.
        return (rises - 1) * clip.Rate / (float)(last - first);
    }

    [Fact]
    public void A_recipe_plays_its_notes_in_time_and_families_take_settings()
    {
        using var content = new ContentFolder().With("sounds/ui/a.sounds", """
            # Two notes, the second from a family
            Call room=0
              sine A4 length=.3
              echo of=A5 at=.5

            family echo of=C4
              sine $of length=.3
            """);
        Assert.Equal("", content.Bake());

        using var app = content.Open();
        var clip = app.Sound.Clip("ui/Call")!;
        // The second note starts at .5 s and lasts .3 s. It is an echo, a family written below its
        // use, whose $of takes A5 from the call in place of C4.
        Assert.Equal(.8f, clip.Length, .02f);
        Assert.Equal(440, PitchAt(clip, .05f, .2f), 3f);
        Assert.Equal(880, PitchAt(clip, .55f, .7f), 6f);
        // From .35 to .45 s the first note is over and the second not yet begun, so next to
        // nothing may sound. The span counts samples, which are the same as frames in a clip of
        // one channel.
        Assert.All(clip.Samples.ToArray().AsSpan((int)(.35f * clip.Rate), (int)(.1f * clip.Rate)).ToArray(), sample => Assert.InRange(sample, -40, 40));
    }

    [Fact]
    public void A_score_plays_parts_in_order_with_held_notes_and_steps_of_the_chord()
    {
        using var content = new ContentFolder().With("sounds/music/Song.score", """
            tempo=60 beats=2 form=ABA room=0
            tune: ocarina breath=0 vibrato=0
            A
              chords C
              tune A4 _
            B
              chords Am
              tune 3 .
            """);
        Assert.Equal("", content.Bake());

        using var app = content.Open();
        var clip = app.Sound.Clip("music/Song")!;
        // At 60 beats a minute a bar of two beats lasts 2 s, and the form ABA plays three of them.
        Assert.Equal((6f, 2), (clip.Length, clip.Samples.Channels));
        // At 1.2 s the sign _ still holds A4. B starts at 2 s, where 3 means the third of A minor,
        // a C of 261.6 Hz, and at 4 s A comes again.
        foreach (var (from, pitch) in new[] { (.3f, 440f), (1.2f, 440f), (2.3f, 261.6f), (4.3f, 440f) })
            Assert.Equal(pitch, PitchAt(clip, from, from + .5f), 3f);
    }

    [Fact]
    public void Letters_play_the_chord_in_its_nearest_place_and_marks_set_how_loud()
    {
        using var content = new ContentFolder().With("sounds/music/Song.score", """
            tempo=60 beats=2 room=0
            tune: ocarina breath=0 vibrato=0 from=E4
            A
              loud f | f | pp
              chords C | F | Am7
              tune a | a | d
            """);
        Assert.Equal("", content.Bake());

        using var app = content.Open();
        var clip = app.Sound.Clip("music/Song")!;
        // The chords are laid as near above E4 as their notes allow, and letters count from the
        // lowest note. C becomes E4 G4 C5, so a is E4; F becomes F4 A4 C5, so a is F4; Am7 becomes
        // E4 G4 A4 C5, so d is C5.
        foreach (var (from, pitch) in new[] { (.3f, 329.6f), (2.3f, 349.2f), (4.3f, 523.3f) })
            Assert.Equal(pitch, PitchAt(clip, from, from + .5f), 3f);
        // Two channels make the start second * 2 * Rate, and Rate samples then last half a second.
        // The cast comes before Abs, which would throw on the lowest value of a narrower signed
        // type.
        int LoudestAt(int second) => clip.Samples.ToArray().AsSpan((int)(second * 2 * clip.Rate), clip.Rate).ToArray().Max(static sample => Math.Abs((int)sample));
        // Second 5 lies in the bar marked pp, second 3 in a bar marked f.
        Assert.InRange(LoudestAt(5) / (float)LoudestAt(3), .5f, .75f);
    }

    [Theory]
    [InlineData("a.sounds", "Tap\n  siine A4", "a.sounds(2): error CONTENT: Nothing is called \"siine\" (did you mean \"sine\"?)")]
    [InlineData("a.sounds", "Tap: sine A4 lenght=2", "a.sounds(1): error CONTENT: \"sine\" has no setting \"lenght\" (did you mean \"length\"?)")]
    [InlineData("a.sounds", "Tap sine A4", "a.sounds(1): error CONTENT: \"Tap\" plays nothing")]
    [InlineData("a.sounds", "Tap: sine A4\nTap: sine C4", "a.sounds(2): error CONTENT: There are two sounds named \"Tap\"")]
    [InlineData("a.sounds", "Tap: sine H4", "a.sounds(1): error CONTENT: \"H4\" is neither a number nor a note")]
    [InlineData("a.sounds", "Tap: knock\nfamily knock\n  knock", "a.sounds(3): error CONTENT: The family \"knock\" contains itself")]
    [InlineData("a.sounds", "Tap: voice 400 say=zu", "a.sounds(1): error CONTENT: A voice can't say \"z\"")]
    [InlineData("b.score", "form=A\ntune: sine\nA\n  chords C\n  tnue C4", "b.score(5): error CONTENT: Nobody is called \"tnue\" (did you mean \"tune\"?)")]
    [InlineData("b.score", "form=A\ntune: sine\nA\n  chords C\n  tune C4 X4", "b.score(5): error CONTENT: \"X4\" is no note")]
    [InlineData("b.score", "form=A\ntune: sine\nA\n  chords Cx\n  tune a", "b.score(4): error CONTENT: \"Cx\" is no chord")]
    [InlineData("b.score", "form=A\ntune: sine\nA\n  chords C\n  loud fff\n  tune C4", "b.score(5): error CONTENT: \"fff\" is none of pp, p, mp, mf, f")]
    [InlineData("b.score", "tempo 96\ntune: sine\nA\n  chords C", "b.score(1): error CONTENT: \"score\" can't do anything with \"tempo\"")]
    [InlineData("b.score", "form=AB\ntune: sine\nA\n  chords C", "b.score(1): error CONTENT: There is no part \"B\"")]
    public void A_wrong_note_stops_the_build_with_its_place(string file, string text, string error)
    {
        using var content = new ContentFolder().With("sounds/" + file, text);
        Assert.StartsWith("sounds/" + error, content.Bake());
    }
}
