namespace Pellan.Game;

public enum CampagainElementType { Level, TownFreeRoamGameMode }

/// <summary>A card in the list of levels: a map, or in the town's editions a role to start as.</summary>
public class UICampagainElement : Component
{
    const int MostPictureBytes = 8 << 20;

    /// <summary>The answers to the card's question act on it.</summary>
    public static UICampagainElement lastClicked;

    public CampagainElementType type;
    public FreeRoamStartingRole freeRoamStartingRole;
    /// <summary>Scenes may set it; nothing reads it.</summary>
    public UICampagain owner;
    /// <summary>The first line: the level's number, or the role.</summary>
    public Text levelIndex;
    /// <summary>The second line: the map's name, or what the role begins with.</summary>
    public Text levellName;
    public RawImage levelIcon;
    public Image lockIcon;

    /// <summary>A role's card has none.</summary>
    [NotStored] public MapWrapper map;
    [NotStored] public bool bLocked = true;

    bool bDownloadingNow;

    public bool isForFree => map?.isForFree() == true;

    public void setLocked(bool locked)
    {
        bLocked = locked;
        lockIcon.setVisibleSafe(locked);
    }

    public void beginImageDownload()
    {
        if (bDownloadingNow) return;
        bDownloadingNow = true;
        if (Http.IsAddress(map.image, out _)) Run(fetchPicture());
    }

    [Operation] public void onClicked()
    {
        lastClicked = this;
        string word = type == CampagainElementType.Level ? "level" : "mode", price = isForFree ? "free" : "totally free today";
        if (bLocked)
            MessageBoxYesNoAd.showMessageBox(MsgBoxType.UnlockCampagainLevel, $"Do you want to unlock this {word} for {price}?", "Unlock?");
        else MessageBoxYesNoAd.showMessageBox(MsgBoxType.StartCampagainLevel, $"Do you want to start this {word}?", "Play?");
    }

    IEnumerator<Wait> fetchPicture()
    {
        var request = Http.Get(this, map.image, maxBytes: MostPictureBytes);
        yield return Wait.Until(() => request.Done);
        var picture = request.ReadPicture(map.image);
        if (picture) levelIcon.Texture = picture;
    }
}
