using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Game;

namespace VH.Art.Model;

/// <summary>The places of the story, in the order in which they are mended.</summary>
public sealed record StoryResources
{
    public ConfigStorySceneRawMeta[] storyResources { get; set; } = [];

    public static StoryResources Read() => JsonSerializer.Deserialize(Assets.Text(nameof(StoryResources)), StoryTables.Default.StoryResources)!;
}

/// <summary>A place.</summary>
public sealed record ConfigStorySceneRawMeta
{
    public int Id { get; set; }

    /// <summary>The key of its name.</summary>
    public string Title { get; set; } = "";

    /// <summary>Where its files are. A place without any is none.</summary>
    public string SceneResourceUrl { get; set; } = "";

    /// <summary>Its small picture on the ways that lead to it.</summary>
    public string SceneIcon { get; set; } = "";

    /// <summary>Its drawing.</summary>
    public string SceneOngoingPic { get; set; } = "";

    /// <summary>The key of what is said of it once it is mended.</summary>
    public string SceneCompleteDes { get; set; } = "";

    /// <summary>The same before.</summary>
    public string SceneNotFinishDes { get; set; } = "";

    public int Level { get; set; }

    /// <summary>Turns for who has mended it.</summary>
    public int Reward { get; set; }
}

/// <summary>All that can be mended. The costs of the settings replace those of the table by their position, so rows are grouped by place.</summary>
public sealed record StorySceneJigsaw
{
    public ConfigStoryActionRawMeta[] storySceneJigsaw { get; set; } = [];

    public static StorySceneJigsaw Read() => JsonSerializer.Deserialize(Assets.Text(nameof(StorySceneJigsaw)), StoryTables.Default.StorySceneJigsaw)!;
}

/// <summary>A thing that can be mended.</summary>
public sealed record ConfigStoryActionRawMeta
{
    /// <summary>Saved games know it by this.</summary>
    public int Id { get; set; }

    public int Scene { get; set; }

    public int Order { get; set; }

    public int StarCount { get; set; }

    public int JigsawId { get; set; }
}

/// <summary>Their members need "set": with "init" what the file lacks would be null.</summary>
[JsonSerializable(typeof(StoryResources))]
[JsonSerializable(typeof(StorySceneJigsaw))]
internal sealed partial class StoryTables : JsonSerializerContext;
