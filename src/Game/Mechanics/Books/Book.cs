namespace Tolmira;

/// <summary>A large book that shows which jelly it wants, and how many.</summary>
static class Book
{
    public static readonly ElementKind Kind = new(ElementType.Book)
    {
        View = static () => new ElementBook(),
        Template = "Level/Elements/Book",
        Figure = static () => new()
        {
            Cells = new(3, 3),
            Looks = [new("default", "board/book") { Size = 3 }],
            Moves = [Motions.Rests],
            With = static book =>
            {
                var wanted = BoardItems.Kinds[Jelly.Kind.Template!].Make("Wanted");
                (wanted.LocalPosition, wanted.LocalScale) = (new(2.2f, 2.56f, -0.001f), new(0.95f, 0.95f, 1));
                book.Add(wanted);
                book.Add(new SceneObject("Number", new(2.2f, 1.3f, -0.001f)) { new WorldText { Size = 1, Color = new(0.36f, 0.17f, 0.07f) } });
            },
        },
        Icon = "board/book",
    };
}

/// <summary>The view of a book: its figure wears the colour that it asks for, beside the number.</summary>
public class ElementBook : Element
{
    public override void PostInitView()
    {
        if (element is not { } book || pooledObj is not { } figure)
            return;
        if (book.targetColor != ElementColor.None && figure.ChildCount > 0 && figure.Child(0).GetBelow<Figure>() is { } sweet)
            sweet.FirstSkin = $"brick{(int)book.targetColor}_0";
        if (figure.ChildCount > 1 && figure.Child(1).GetBelow<WorldText>() is { } number)
            number.Value = $"{book.targetNum}";
        figure.LocalScale *= new System.Numerics.Vector3(book.colSpan / 3f, book.rowSpan / 3f, 1);
    }
}
