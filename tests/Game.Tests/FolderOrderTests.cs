/*
 * Reads the built game assembly and its symbols and lists calls from one source folder into
 * another that stands later in the order. For a method with a body, FolderOf finds the folder by
 * the source path in the symbols, Tokens walks through the instructions and collects the tokens of
 * what they name, and Find turns a token into a method of the same assembly. Calls into a later
 * folder become readable faults, and the test expects none.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Patio.Game.Tests;

/// <summary>The folders of the game stand on each other, and a lower one never calls a higher one. What the compiler has written tells who does.</summary>
public sealed class FolderOrderTests
{
    /// <summary>From below, as docs/architecture.md lists them.</summary>
    private static readonly string[] order =
        ["Core", "Platform", "Boot", "Board", "Offer", "Ui", "Round", "Rewards", "Ads", "Journey", "Levels", "Jigsaw", "Story", "Home", "Panels"];

    /// <summary>
    /// Keyed by the value of the instruction as a short, in which those of two bytes begin with
    /// 0xFE.
    /// </summary>
    private static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    [Fact]
    public void A_lower_folder_calls_no_higher_one()
    {
        var game = typeof(GameProgram).Assembly.Location;
        using PEReader file = new(File.OpenRead(game));
        // The symbols have to lie beside the assembly, or opening them throws.
        using var symbols = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(game, "pdb")));
        var (code, sources) = (file.GetMetadataReader(), symbols.GetMetadataReader());
        List<string> faults = [];
        foreach (var method in code.MethodDefinitions)
        {
            // Methods from no listed folder are passed over, and so are those with address 0,
            // which have no body, such as abstract ones.
            if (FolderOf(method) is not { } folder || code.GetMethodDefinition(method).RelativeVirtualAddress is not (> 0 and var address)) continue;
            foreach (var token in Tokens(file.GetMethodBody(address).GetILReader()))
            {
                if (Find(MetadataTokens.EntityHandle(token)) is { } called && !IsPartial(called) && FolderOf(called) is { } other && Array.IndexOf(order, other) > Array.IndexOf(order, folder))
                    faults.Add($"{folder} calls {other}: {Name(method)} → {Name(called)}");
            }
        }

        Assert.Empty(faults.Distinct());

        // A specification is a generic method with its type arguments and leads to its definition.
        // Handles of other kinds, such as references into other assemblies, give null and are not
        // judged.
        MethodDefinitionHandle? Find(EntityHandle handle) => handle.Kind switch
        {
            HandleKind.MethodDefinition => (MethodDefinitionHandle)handle,
            HandleKind.MethodSpecification => Find(code.GetMethodSpecification((MethodSpecificationHandle)handle).Method),
            _ => null,
        };

        // A lower folder may declare one for a higher one to fill. Nobody but its own class sees it.
        bool IsPartial(MethodDefinitionHandle method) => (code.GetMethodDefinition(method).Attributes & MethodAttributes.MemberAccessMask) == MethodAttributes.Private;

        string Name(MethodDefinitionHandle method)
        {
            var definition = code.GetMethodDefinition(method);
            return $"{code.GetString(code.GetTypeDefinition(definition.GetDeclaringType()).Name)}.{code.GetString(definition.Name)}";
        }

        string? FolderOf(MethodDefinitionHandle method)
        {
            var document = sources.GetMethodDebugInformation(method.ToDebugInformationHandle()).Document;
            if (document.IsNil) return null;
            // A path ending in src/Game/Board/X.cs gives Board. A file directly in src/Game gives
            // its own name, which is not in the order, so the result is null.
            var parts = sources.GetString(sources.GetDocument(document).Name).Replace('\\', '/').Split("/src/Game/");
            return parts.Length == 2 && parts[1].Split('/')[0] is var folder && order.Contains(folder) ? folder : null;
        }
    }

    /// <summary>All that a method calls.</summary>
    private static IEnumerable<int> Tokens(BlobReader body)
    {
        List<int> tokens = [];
        // Operands have to be skipped by their exact size, or their bytes would be read as
        // instructions from there on.
        while (body.RemainingBytes > 0)
        {
            var first = body.ReadByte();
            var operand = codes[first == 0xFE ? (short)(0xFE00 | body.ReadByte()) : first].OperandType;
            if (operand is OperandType.InlineMethod or OperandType.InlineTok) tokens.Add(body.ReadInt32());
            else if (operand == OperandType.InlineSwitch) body.ReadBytes(4 * body.ReadInt32());
            else body.Offset += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                _ => 4,
            };
        }

        return tokens;
    }
}
