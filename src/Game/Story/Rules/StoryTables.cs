using System.Text.Json.Serialization;
using Patio.Game;

namespace VH.Art.Model;

/// <summary>The places of the story, in the order in which they are mended.</summary>
public sealed record StoryResources(ConfigStorySceneRawMeta[] storyResources)
{
    public static StoryResources Read() => Json.ReadTable<StoryResources>(Assets.Text(nameof(StoryResources)), StoryTables.Default);
}

/// <summary>A place.</summary>
public sealed record ConfigStorySceneRawMeta
{
    public required int Id { get; init; }

    /// <summary>The key of its name.</summary>
    public required string Title { get; init; }

    /// <summary>Where its files are. A place without any is none.</summary>
    public string? SceneResourceUrl { get; init; }

    /// <summary>Its small picture on the ways that lead to it.</summary>
    public required string SceneIcon { get; init; }

    /// <summary>Its drawing.</summary>
    public required string SceneOngoingPic { get; init; }

    /// <summary>The key of what is said of it once it is mended.</summary>
    public required string SceneCompleteDes { get; init; }

    /// <summary>The key of what is said of it before it is mended.</summary>
    public required string SceneNotFinishDes { get; init; }

    public required int Level { get; init; }

    /// <summary>Turns for who has mended it.</summary>
    public required int Reward { get; init; }
}

/// <summary>All that can be mended. The costs of the settings replace those of the table by their position, so rows are grouped by place.</summary>
public sealed record StorySceneJigsaw(ConfigStoryActionRawMeta[] storySceneJigsaw)
{
    public static StorySceneJigsaw Read() => Json.ReadTable<StorySceneJigsaw>(Assets.Text(nameof(StorySceneJigsaw)), StoryTables.Default);
}

/// <summary>A thing that can be mended.</summary>
public sealed record ConfigStoryActionRawMeta
{
    /// <summary>Saved games know it by this.</summary>
    public required int Id { get; init; }

    public required int Scene { get; init; }

    public required int Order { get; init; }

    public required int StarCount { get; init; }

    public required int JigsawId { get; init; }
}

[JsonSerializable(typeof(StoryResources))]
[JsonSerializable(typeof(StorySceneJigsaw))]
internal sealed partial class StoryTables : JsonSerializerContext;
