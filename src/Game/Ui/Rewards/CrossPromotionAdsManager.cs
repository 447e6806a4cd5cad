/*
 * Downloads a promotion picture and hands it to UICanvasCrossPromotion. The static calls find or
 * create the manager and start a coroutine on it: downloadAndShowSimple goes straight to show with
 * one picture, while downloadAndShowOne first reads a list of games and tries their pictures
 * through show until one appears. Failures are logged and end quietly, so callers get no result.
 */
using System.Xml;

namespace Pellan.Game;

/// <summary>Fetches a picture for the promotion panel: of a game out of a list, or a given one. Only scripts ask for that.</summary>
public class CrossPromotionAdsManager : Published<CrossPromotionAdsManager>
{
    /// <summary>
    /// MostBytes is 16 * 1,048,576 = 16,777,216 bytes, and it limits the list as well as each
    /// picture.
    /// </summary>
    const int Attempts = 10, FramesBetween = 4, MostBytes = 16 << 20;

    /// <summary>Pictures shown since the program started.</summary>
    public static int timesShowed;

    /// <summary>Address of the list; empty for the one on the content server.</summary>
    public string targetAdsFile = "";

    static CrossPromotionAdsManager Present => Singleton ? Singleton : new SceneObject("").Add<CrossPromotionAdsManager>();

    public static bool hasAutoShowOnStart() => false;

    public static void downloadAndShowOneSafe(string url) => Present.downloadAndShowOne(url);

    public static void downloadAndShowSimpleSafe(string imgLink, string topText, string url, string name) =>
        Present.downloadAndShowSimple(imgLink, topText, url, name);

    public void downloadAndShowOne(string url)
    {
        // Stored before the coroutine starts, which reads it for its address; null or empty
        // selects the list on the content server.
        targetAdsFile = url;
        Run(showOneOfList());
    }

    public void downloadAndShowSimple(string imgLink, string topText, string url, string name) =>
        Run(show(imgLink, new GameDef { topText = topText, url = url, name = name }, "quittinmg", null));

    IEnumerator<Wait> showOneOfList()
    {
        string address = string.IsNullOrEmpty(targetAdsFile) ? $"{Constants.serverPath}/{Constants.games_file}" : targetAdsFile;
        var request = Http.Get(this, address, maxBytes: MostBytes);
        yield return Wait.Until(() => request.Done);
        var games = readList(request.Text);
        var offered = games.FindAll(x => x.isOffered);
        // An unreadable list arrives here as an empty one and stops too.
        if (offered.Count == 0 || games.Exists(x => x.forbidsPromotion)) yield break;
        offered.Shuffle();
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            if (anotherGameOf(offered) is not { } game) yield break;
            bool shown = false;
            foreach (string picture in game.imgs.FromAnywhere())
            {
                // Waits for the nested coroutine to end; since that cannot return a value, the
                // callback sets shown when the picture was displayed.
                yield return Wait.End(Run(show(picture, game, "trying next", () => shown = true)));
                if (shown) yield break;
            }
            yield return Wait.Frames(FramesBetween);
            Log.Info("Trying again...");
        }
    }

    /// <summary>
    /// Null when this game is the only one offered, which ends the search, as further attempts
    /// would find nothing else.
    /// </summary>
    static GameDef anotherGameOf(List<GameDef> offered)
    {
        foreach (var game in offered.FromAnywhere())
            if (!game.isThisGame) return game;
        return null;
    }

    /// <summary>
    /// The text in otherwise only completes the log line; whenShown runs after display alone and
    /// may be null.
    /// </summary>
    IEnumerator<Wait> show(string picture, GameDef game, string otherwise, Action whenShown)
    {
        if (!Http.IsAddress(picture, out _))
        {
            Log.Info($"[www except] Failed to load {picture}, {otherwise}");
            yield break;
        }
        var request = Http.Get(this, picture, maxBytes: MostBytes);
        yield return Wait.Until(() => request.Done);
        var texture = request.ReadPicture(picture);
        if (!texture)
        {
            Log.Info($"[null tex] Failed to load {picture}, {otherwise}");
            yield break;
        }
        UICanvasCrossPromotion.displayAdSafe(texture, game.topText, game.url, game.name);
        timesShowed++;
        whenShown?.Invoke();
    }

    static List<GameDef> readList(string text)
    {
        try
        {
            if (text != null) return GameDef.readAll(Xml.Reader(BundlesManager.fixXMLString(text)));
            Log.Info("Failed to list advertisements");
        }
        catch (XmlException) { Log.Info("Failed to read XML contests"); }
        return [];
    }
}
