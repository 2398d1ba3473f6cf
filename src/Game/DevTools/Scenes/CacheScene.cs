namespace Tolmira;

/// <summary>A test page for content that is read piece by piece, comes over from elsewhere, or belongs to several.</summary>
static class CacheScene
{
    const string Levels = "level", Gifts = "giftlist", Coin = "ui/coin", Template = "Boosters/Coin";

    static readonly string tables = ResourceManagerSingleton.streamingAssetsURL + "text/data/";

    static ResourceManagerSingleton Cache => ResourceManagerSingleton.Instance;

    public static readonly TestScene Caches = new("Caches", static () => DataPage.Layout().With(new Courier()))
    {
        ["All tables come in, one in each frame"] = static scene =>
        {
            string[] names =
            [
                .. Directory.EnumerateFiles(tables).Select(static file => Path.GetFileName(file))
                    .Where(static name => !name.StartsWith(Levels)).Order(),
            ];
            Load(scene, names.Select(static name => new ResourceItem(name, ResourceType.Json, tables + name)),
                () => TreeView.Tree(names.Where(Cache.IsConfigLoaded), static name => name, static name => Cache.GetConfig(name, remove: false)));
        },
        ["A text, its bytes, a picture and a template"] = static scene => Load(scene,
            [
                new(Gifts, ResourceType.Text, tables + Gifts), new(Gifts, ResourceType.Bin, tables + Gifts),
                new(Coin, ResourceType.Texture), new(Template, ResourceType.Prefab),
            ],
            static () => TreeView.Tree(
                ("text", Cache.GetText(Gifts, remove: false)), ("bytes", Cache.GetBytes(Gifts, remove: false)?.Length),
                ("picture's width", Cache.GetTexture(Coin, remove: false)?.Width), ("template", Cache.GetPrefab(Template, remove: false)?.Name))),
        ["The text is taken out, the bytes stay"] = static scene =>
        {
            Cache.GetText(Gifts, remove: true);
            Show(scene, $"Text: {Cache.IsResourceLoaded(Gifts, ResourceType.Text)}. Bytes: {Cache.IsResourceLoaded(Gifts, ResourceType.Bin)}.");
        },
        ["Another third of a file comes over"] = static scene => Show(scene, "Once it is whole, it moves to its place.", scene.Find<Courier>().Bring()),
        ["House and levels need the same pictures"] = static scene =>
        {
            string[] pictures = [.. Assets.Textures.Select(static texture => texture.Name).Where(static name => name.StartsWith("ui/"))];
            var shared = new LoadedAssetBundle("ui", pictures, "house");
            shared.AddTag("levels");
            var (left, afterOne) = (shared.RemoveTag("house"), shared.unloadable);
            shared.RemoveTag("levels");
            Show(
                scene, $"The house leaves: {left}. They may go: {afterOne}. The levels leave, too: {shared.unloadable}.",
                TreeView.Tree((shared.name, TreeView.List(shared.bundle))));
        },
    };

    static void Show(TestScene scene, string answer, TolmiraJSONObject? tree = null) => scene.Find<DataPage>().Show(answer, tree);

    static void Load(TestScene scene, IEnumerable<ResourceItem> items, Func<TolmiraJSONObject> tree)
    {
        var page = scene.Find<DataPage>();
        var count = 0;
        Cache.ItemLoadComplete += Count;
        Cache.AllLoadComplete += End;
        Cache.LoadResources(items);

        void Count(ResourceItem item) => count++;

        void End()
        {
            Cache.ItemLoadComplete -= Count;
            Cache.AllLoadComplete -= End;
            if (page.Exists)
                page.Show($"{count} have come.", tree());
        }
    }

    /// <summary>Brings a table into a folder of its own, as if it came from far away.</summary>
    sealed class Courier : Component
    {
        const int Parts = 3;

        readonly string folder = Path.Combine(Desktop.DataFolder, "scratch");
        AssetInfo file = null!;

        protected override void WhenCreated()
        {
            Directory.CreateDirectory(folder);
            var source = tables + "daytasks";
            file = new()
            {
                name = "daytasks", size = (int)new FileInfo(source).Length, hash = TolmiraSecurity.Md5File(source),
                serverFile = source, downloadFile = Path.Combine(folder, "daytasks.part"), localFile = Path.Combine(folder, "daytasks"),
            };
        }

        protected override void WhenDestroyed() => Directory.Delete(folder, recursive: true);

        public TolmiraJSONObject Bring()
        {
            var before = file.Clone();
            if (!file.exists)
                Append();
            file.EnsureBytesDownloaded();
            return TreeView.Tree(
                (file.name, $"{before.DownloadProgress:0%}, then {file.DownloadProgress:0%}"),
                ("bytes", file.bytesDownloaded), ("of", file.size), ("in its place", file.exists));
        }

        void Append()
        {
            using (var there = File.OpenRead(file.serverFile))
            using (var here = new FileStream(file.downloadFile, FileMode.Append))
            {
                there.Position = here.Position;
                var part = new byte[Math.Min((file.size + Parts - 1) / Parts, file.size - here.Position)];
                there.ReadExactly(part);
                here.Write(part);
            }
            if (TolmiraSecurity.Md5File(file.downloadFile) != file.hash)
                return;
            File.Move(file.downloadFile, file.localFile, overwrite: true);
            file.exists = true;
        }
    }
}
