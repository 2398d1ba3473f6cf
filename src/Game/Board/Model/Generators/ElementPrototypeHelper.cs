namespace Tolmira;

/// <summary>The kinds of piece that a level drops, each once, and the families among them.</summary>
public class ElementPrototypeHelper
{
    readonly List<ElementPrototype> shared = [];

    /// <summary>Every family with its members, in the order in which the families were met.</summary>
    readonly OrderedDictionary<ElementPrototype, List<ElementPrototype>> families = [];

    /// <summary>All kinds and families, in the order in which they were made.</summary>
    public IReadOnlyList<ElementPrototype> SharedPrototypes => shared;

    public ElementPrototype GetSharedPrototype(ElementConfig conf) => GetSharedPrototype(conf.type, conf.color, conf.subType, conf.hp);

    public ElementPrototype GetSharedPrototype(ElementType type, ElementColor color, int subType, int hp)
    {
        if (type == ElementType.MusicNote && subType == 0)
            (subType, color) = ((int)color, ElementColor.None);         // levels name a note's sub-kind by the colour that has the same number
        var prototype = shared.Find(one => one.DeepMatches(type, color, subType, hp));
        if (prototype == null)
            shared.Add(prototype = new(type, color, subType, hp));
        if (prototype.IsNotSpawnable)
            RegisterNonspawnableEP(prototype);
        else if (type == ElementType.MusicNote)
            GetSharedPrototype(ElementType.MusicNote, ElementColor.None, 0, 1);
        return prototype;
    }

    public void RegisterNonspawnableEP(ElementPrototype family) => families.TryAdd(family, []);

    /// <summary>The members of a family; null for a kind that is none.</summary>
    public List<ElementPrototype>? GetSpawnablePrototypes(ElementPrototype family) => families.GetValueOrDefault(family);

    /// <summary>The prototype itself, or one of its family at random; null for a family without members.</summary>
    public ElementPrototype? GetSpawnable(ElementPrototype prototype)
    {
        if (!prototype.IsNotSpawnable)
            return prototype;
        return GetSpawnablePrototypes(prototype) is { Count: > 0 } members ? members[Chance.Int(0, members.Count)] : null;
    }

    /// <summary>Fills the families, once all generators of the level are made.</summary>
    public void InitAllSpecialTypes(IReadOnlyList<ElementColor> sharedColors)
    {
        foreach (var family in families.Keys.ToList())
        {
            var members = families[family];
            members.AddRange(family.Type == ElementType.MusicNote
                ? Enumerable.Range(1, 3).Select(note => GetSharedPrototype(ElementType.MusicNote, family.Color, note, family.Hp))
                : sharedColors.Select(color => GetSharedPrototype(family.Type, color, family.SubType, family.Hp)));
            if (members.Count == 0)
                TolmiraDebug.LogError("None valid ep found");
            foreach (var member in members)
            {
                if (member.CountedEp != null)
                    TolmiraDebug.LogError("seriously? countedEp");
                member.CountedEp = family;
            }
        }
    }
}
