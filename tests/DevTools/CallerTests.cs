using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Tolmira.Tests;

public class CallerTests
{
    /// <summary>The usings that the projects have without writing them down.</summary>
    const string Usings = """
        global using System; global using System.Collections.Generic; global using System.IO;
        global using System.Linq; global using System.Threading; global using System.Threading.Tasks;
        """;

    /// <summary>
    /// What nobody calls still has to be read, understood and kept alive. The compiler tells which of several members of one name
    /// is meant. What is internal may be there for tests alone, and enumerations number what files hold.
    /// </summary>
    [Fact]
    public void Whatever_the_game_declares_has_a_user()
    {
        var root = Path.GetFullPath(Path.Combine(Folder(), "../.."));
        var trees = new[] { "src", "tools", "bench" }
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories))
            .Select(path => (path, text: File.ReadAllText(path))).Append(("", Usings))
            .AsParallel().Select(static file => CSharpSyntaxTree.ParseText(file.Item2, new(LanguageVersion.Preview), file.Item1)).ToList();
        var libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(static path => !Path.GetFileName(path).StartsWith("Tolmira"));
        var program = CSharpCompilation.Create("All", trees, libraries.Select(static path => MetadataReference.CreateFromFile(path)),
            new(OutputKind.DynamicallyLinkedLibrary, allowUnsafe: true));

        var game = Path.Combine(root, "src", "Game");
        var declared = trees.Where(tree => tree.FilePath.StartsWith(game)).AsParallel()
            .SelectMany(tree => Declared(program.GetSemanticModel(tree))).Where(NeedsUser).GroupBy(static member => member.Name)
            .ToDictionary(static members => members.Key, static members => members.ToHashSet(SymbolEqualityComparer.Default));
        Parallel.ForEach(trees, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, tree =>
        {
            var model = program.GetSemanticModel(tree);
            foreach (var name in tree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
                if (declared.TryGetValue(name.Identifier.Text, out var waiting) && waiting.Count > 0)
                    foreach (var member in Meant(model.GetSymbolInfo(name)))
                        if (!IsWithin(name, member))
                            lock (waiting)
                                waiting.Remove(member);
        });
        var forgotten = declared.Values.SelectMany(static waiting => waiting).Select(static member => member.ToDisplayString()).Order();
        Assert.True(!forgotten.Any(), "Nobody uses these:\n" + string.Join('\n', forgotten));
    }

    static IEnumerable<ISymbol> Declared(SemanticModel model) => model.SyntaxTree.GetRoot().DescendantNodes()
        .Where(static node => node is MemberDeclarationSyntax or VariableDeclaratorSyntax { Parent.Parent: BaseFieldDeclarationSyntax })
        .Select(node => model.GetDeclaredSymbol(node)).OfType<ISymbol>();

    /// <summary>
    /// Whether a member needs somebody who calls it: what overrides or fulfils a contract is called by others, and extensions are found through the
    /// types that they extend.
    /// </summary>
    static bool NeedsUser(ISymbol member) =>
        member is not (INamespaceSymbol or INamedTypeSymbol { IsStatic: true } or INamedTypeSymbol { Name: "" })
        && member is not (IPropertySymbol { IsIndexer: true } or IMethodSymbol { MethodKind: not MethodKind.Ordinary })
        && member is { IsOverride: false, IsExtern: false, DeclaredAccessibility: not Accessibility.Internal, Name: not "Main" }
        && member.ContainingType is not { TypeKind: TypeKind.Enum }
        && member.ContainingType?.AllInterfaces.SelectMany(static contract => contract.GetMembers())
            .Any(wanted => SymbolEqualityComparer.Default.Equals(member.ContainingType.FindImplementationForInterfaceMember(wanted), member)) != true;

    /// <summary>The members that a name may stand for, with all that they override.</summary>
    static IEnumerable<ISymbol> Meant(SymbolInfo info)
    {
        foreach (var symbol in info.Symbol is { } one ? [one] : info.CandidateSymbols)
            for (var meant = symbol; meant is not null; meant = Overridden(meant))
                yield return (meant is IMethodSymbol { ReducedFrom: { } extension } ? extension : meant).OriginalDefinition;

        static ISymbol? Overridden(ISymbol it) => it is IMethodSymbol method ? method.OverriddenMethod : (it as IPropertySymbol)?.OverriddenProperty;
    }

    /// <summary>Whether a name stands within the member that it names: what only calls itself is called by nobody.</summary>
    static bool IsWithin(SyntaxNode name, ISymbol member) =>
        member.DeclaringSyntaxReferences.Any(place => place.SyntaxTree == name.SyntaxTree && place.Span.Contains(name.Span));

    static string Folder([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
