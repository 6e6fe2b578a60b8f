using System.Text.Json;
using Patio.Game;

namespace VH.Art.Model;

/// <summary>The places of the story, in the order in which they are mended.</summary>
public sealed record StoryResources
{
    public ConfigStorySceneRawMeta[] storyResources { get; init; } = [];

    public static StoryResources Read() => JsonSerializer.Deserialize<StoryResources>(Assets.Text(nameof(StoryResources)))!;
}

/// <summary>A place.</summary>
public sealed record ConfigStorySceneRawMeta
{
    public int Id { get; init; }

    /// <summary>The key of its name.</summary>
    public string Title { get; init; } = "";

    /// <summary>Where its files are. A place without any is none.</summary>
    public string SceneResourceUrl { get; init; } = "";

    /// <summary>Its small picture on the ways that lead to it.</summary>
    public string SceneIcon { get; init; } = "";

    /// <summary>Its drawing.</summary>
    public string SceneOngoingPic { get; init; } = "";

    /// <summary>The key of what is said of it once it is mended.</summary>
    public string SceneCompleteDes { get; init; } = "";

    /// <summary>The same before.</summary>
    public string SceneNotFinishDes { get; init; } = "";

    public int Level { get; init; }

    /// <summary>Turns for who has mended it.</summary>
    public int Reward { get; init; }
}

/// <summary>All that can be mended. The costs of the settings replace those of the table by their position, so rows are grouped by place.</summary>
public sealed record StorySceneJigsaw
{
    public ConfigStoryActionRawMeta[] storySceneJigsaw { get; init; } = [];

    public static StorySceneJigsaw Read() => JsonSerializer.Deserialize<StorySceneJigsaw>(Assets.Text(nameof(StorySceneJigsaw)))!;
}

/// <summary>A thing that can be mended.</summary>
public sealed record ConfigStoryActionRawMeta
{
    /// <summary>Saved games know it by this.</summary>
    public int Id { get; init; }

    public int Scene { get; init; }

    public int Order { get; init; }

    public int StarCount { get; init; }

    public int JigsawId { get; init; }
}
