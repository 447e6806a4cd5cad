/*
 * Builds the table of script functions for advertisements. The working rows hand their arguments
 * to the advertising classes, while the Inert rows carry a name and argument checks but no action.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>How often advertisements come, and the panel that shows other games.</summary>
static class AdBuiltIns
{
    /// <summary>
    /// The four names in the Each string share one check, so adding a name to that string adds
    /// another such function.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Does("setInterstitialAdsChance(percent)", a => MyAdsLib.setInterstitialAdsChance(a.number(0)))
            .Warns(FewerThan(1), "requires 1 arguments - float").Warns(Absent(0), "NULL float given"),
        Does("downloadAndShowCP(address)", a => CrossPromotionAdsManager.downloadAndShowOneSafe(a.text(0))).Leaves(),
        Does("downloadAndShowBanner(link, picture, topText, name, unused?)", showBanner).Leaves(),

        Inert("showRewardedVideo").WantsList().Warns(FewerThan(4), "requires 4 arguments").Warns(AnyAbsent(4), "NULL arrg given"),
        Inert("initAdsLibrary").WantsList().Warns(Absent(0), "NULL object given"),
        Inert("setAdsID").Warns(FewerThan(1), "requires 1 args").WantsArgument(0).Warns(NoText(0), "requires NON-null object"),
        .. Each("setAIHelperButtonEnabled setAIHelperTime setRewardedAITime addAIHelpertTime", name =>
            Inert(name).Warns(Absent(0), "Requires one argument.")),
    ];

    /// <summary>
    /// Takes its arguments in script order: link, picture, top text, name. The fifth in the
    /// signature is not read.
    /// </summary>
    static void showBanner(Arguments a)
    {
        Log.Info($"downloadAndShowBanner - url {a.text(0)} , banner {a.text(1)}");
        // The named arguments matter, because the picture is argument 1 and the link argument 0,
        // and both are plain text that could be swapped unnoticed.
        CrossPromotionAdsManager.downloadAndShowSimpleSafe(imgLink: a.text(1), topText: a.text(2), url: a.text(0), name: a.text(3));
    }
}
