using System.Text.Json.Serialization;

namespace ResourceTools;

[JsonSerializable(typeof(ResourceToolsManifest)), JsonSerializable(typeof(AssetBundlesVersion))]
[JsonSourceGenerationOptions(WriteIndented = true, IndentCharacter = '\t', IndentSize = 1, NewLine = "\n", DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
internal sealed partial class BundleJson : JsonSerializerContext;
