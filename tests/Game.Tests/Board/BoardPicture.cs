namespace Patio.Game.Tests;

public static class BoardPicture
{
    /// <summary>A free cell in each row and column, none beside another: only a single tile has room.</summary>
    public const string Crowded = """
        #######.##
        ####.#####
        #.########
        ########.#
        #####.####
        ##.#######
        #########.
        ######.###
        ###.######
        .#########
        """;

    /// <summary>Reads a board as it looks, the top row first: "#" is a plain tile, "c" a covered one, "*" one with a star, all else empty.</summary>
    public static int[,] Read(string picture)
    {
        var rows = picture.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var board = new int[rows.Length, rows.Length];
        for (var y = 0; y < rows.Length; y++)
        {
            for (var x = 0; x < rows.Length; x++) board[x, y] = rows[^(y + 1)][x] switch { '#' => 1, 'c' => 102, '*' => 101, _ => 0 };
        }

        return board;
    }
}
