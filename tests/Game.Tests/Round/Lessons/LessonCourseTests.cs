/*
 * Checks which lesson a course begins with, which piece it accepts where, and when it ends,
 * without a stage. Begin writes the bed and the tray of a lesson into the record, Allows judges a
 * placement, and Advance goes to the next step. The tests set guideLevel before Begin and read the
 * outcome from the same record.
 */
using ZaroRivi.Guide;

namespace Patio.Game.Tests;

public sealed class LessonCourseTests : IDisposable
{
    /// <summary>
    /// A tile given without a third number is laid as 1; with one, as that number, here 101.
    /// </summary>
    private static readonly LevelDataItem one = new([[0, 0], [3, 2, 101]], [1], [0], [[5, 5]], ["first"], []);
    private static readonly LevelDataItem two = new([], [16, 4], [1, -1], [[2, 2], [6, 0]], ["place", "and another"], ["good"]);

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_lesson_may_want_several_pieces_one_after_the_other()
    {
        var course = Course(one, two);
        RecordData.lData.guideLevel = 1;
        Assert.True(course.Begin());
        // The pieces are listed in the order of their turns, but stored by place: 4 with -1 comes
        // first, 16 with 1 last.
        Assert.Equal(["4&1&-1", null, "16&1&1"], RecordData.hData.bottomBlock);
        Assert.Equal("place", course.Text);

        TrayPiece square = new(ShapeTable.Current.At(15), 1, 1);
        TrayPiece line = new(ShapeTable.Current.At(3), 1, -1);
        Assert.True(course.Allows(square.At(2, 2)));
        // Wrong place, wrong piece, and the right piece in its right place before its turn.
        Assert.False(course.Allows(square.At(2, 3)) || course.Allows(line.At(2, 2)) || course.Allows(line.At(6, 0)));

        Assert.Equal("good", course.Answer);
        // True while the lesson has another step. The level stays at 1 meanwhile, since it counts
        // lessons and not steps.
        Assert.True(course.Advance());
        Assert.Equal((1, "and another", null), (RecordData.lData.guideLevel, course.Text, course.Answer));
        Assert.True(course.Allows(line.At(6, 0)));
        Assert.False(course.Advance());
        Assert.True(course.IsOver && !course.Begin());
    }

    /// <summary>One at most is left out at a time.</summary>
    [Theory]
    [InlineData("First", 1)]
    [InlineData("Second", 0)]
    public void The_settings_can_leave_lessons_out(string lesson, int begun)
    {
        using var careful = Player.WithSetting($"Application.Guide.{lesson}Guide", "false");
        Assert.True(Course(one, two).Begin());
        // Without the first lesson the course begins at 1; without the second it still begins at
        // 0.
        Assert.Equal(begun, RecordData.lData.guideLevel);
    }

    [Fact]
    public void A_damaged_record_begins_with_the_first_lesson()
    {
        RecordData.lData.guideLevel = -5;
        Assert.True(Course(one, two).Begin());
        Assert.Equal(0, RecordData.lData.guideLevel);
    }

    [Fact]
    public void The_bed_is_laid_anew()
    {
        // A tile from an earlier bed, which Begin has to remove.
        RecordData.hData.chessData[9, 9] = 1;
        Course(one).Begin();
        Assert.Equal((1, 101, 0), (RecordData.hData.chessData[0, 0], RecordData.hData.chessData[3, 2], RecordData.hData.chessData[9, 9]));
    }

    private static LessonCourse Course(params LevelDataItem[] lessons) => new(RoundState.Current, lessons);
}
