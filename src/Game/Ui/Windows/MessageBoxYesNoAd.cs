namespace Pellan.Game;

/// <summary>
/// The one dialog: every question and notice of the game. The kind chooses the buttons and who gets the answer. Whoever asks registers
/// for his kinds with route; all others belong to the controller of the map.
/// </summary>
public class MessageBoxYesNoAd : Published<MessageBoxYesNoAd>
{
    readonly record struct Receivers(Action<MsgBoxType> Yes, Action<MsgBoxType> No, Action<MsgBoxType> Ad);

    static readonly Dictionary<MsgBoxType, Receivers> routes = [];

    public Text txt;
    public Text txtYes;
    public Text txtHeader;
    public SceneObject btnYes;
    public SceneObject btnNo;
    public SceneObject btnAd;
    public SceneObject header;
    /// <summary>Covers the screen and keeps the pointer from everything behind the box.</summary>
    public SceneObject backgroundGrayer;

    /// <summary>Of the question that was asked last.</summary>
    [NotStored] public MsgBoxType type;
    string nextNotice;          // waits for an answer

    public override void OnCreate()
    {
        base.OnCreate();
        setVisible(false);
    }

    /// <summary>Who hears the answers to this kind from now on. With its component the receiver ends, and answers are dropped.</summary>
    public static void route(MsgBoxType kind, Action<MsgBoxType> yes, Action<MsgBoxType> no = null, Action<MsgBoxType> ad = null) =>
        routes[kind] = new(yes, no, ad);

    /// <summary>Takes the place of a question that is still open, which then gets no answer.</summary>
    public static void showMessageBox(MsgBoxType type, string txt, string headerText)
    {
        if (Singleton) Singleton.show(type, txt, headerText);
        else Log.Info("MessageBoxYesNoAd::showMessageBox: Singleton is null");
    }

    /// <summary>A notice that asks nothing.</summary>
    public static void inform(string text) => showMessageBox(MsgBoxType.Info, text, null);

    /// <summary>The same, after the answer to a question that is open now.</summary>
    public static void informNext(string text)
    {
        if (isVisible()) Singleton.nextNotice = text;
        else inform(text);
    }

    public static void hideMessageBox()
    {
        if (!Singleton) return;
        Singleton.setVisible(false);
        Singleton.showNextNotice();
    }

    public static bool isVisible() => Singleton && Singleton.Object.Active;

    public void setVisible(bool visible)
    {
        backgroundGrayer.setVisibleSafe(visible);
        Object.SetActive(visible);
    }

    public void setBtnAddVisible(bool visible) => btnAd.setVisibleSafe(visible);

    // The box closes first: a receiver may ask the next question at once.

    [Operation] public void onClickedYes()
    {
        setVisible(false);
        tell(receiversOf(type).Yes);
    }

    [Operation] public void onClickedNo()
    {
        setVisible(false);
        tell(receiversOf(type).No);
    }

    [Operation] public void onClickedAd()
    {
        setVisible(false);
        tell(receiversOf(type).Ad);
    }

    [Operation] public void onClickedClose() => onClickedNo();

    /// <summary>No, or the only button there is.</summary>
    [Operation] public void onEscape()
    {
        if (btnNo.ActiveSelf) onClickedNo();
        else onClickedYes();
    }

    void show(MsgBoxType kind, string text, string headerText)
    {
        type = kind;
        txt.Value = text;
        setVisible(true);
        header.SetActive(!string.IsNullOrEmpty(headerText));
        txtHeader.Value = headerText;
        bool notice = kind is MsgBoxType.Info or MsgBoxType.GameTimeOut or MsgBoxType.LevelCompleteGoodJob
            or MsgBoxType.TargetBlownUpGoodJob;
        txtYes.Value = notice ? "Ok" : "Yes";
        btnYes.SetActive(true);
        btnNo.SetActive(!notice);
        setBtnAddVisible(kind is MsgBoxType.BuySeason or MsgBoxType.BuyMode or MsgBoxType.BuyAnimal or MsgBoxType.BuyMap
            or MsgBoxType.BuyNewSelItem);
    }

    static Receivers receiversOf(MsgBoxType kind) =>
        routes.TryGetValue(kind, out var known) ? known
        : MapDef.Singleton ? new(MapDef.Singleton.onMSGBox_Yes, MapDef.Singleton.onMSGBox_No, null) : default;

    void tell(Action<MsgBoxType> receiver)
    {
        if (receiver != null && (receiver.Target == null || Exists(receiver.Target))) receiver(type);
        showNextNotice();
    }

    void showNextNotice()
    {
        if (nextNotice == null || Object.Active) return;
        inform(nextNotice);
        nextNotice = null;
    }
}
