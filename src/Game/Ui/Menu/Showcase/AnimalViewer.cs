/*
 * Shows one animal at a time from ItemDef.itemDefAnimals and keeps in Preferences which are owned
 * and which is selected. Every change of view goes through scrollAndRefresh, which moves the
 * index, replaces the model and updates the price. Buying asks first; then either coins or a
 * finished video leads to unlockCurrentAnimal.
 */
namespace Pellan.Game;

/// <summary>The stand in the menu that shows one block animal at a time. It remembers the chosen one and sells the others.</summary>
public class AnimalViewer : Published<AnimalViewer>
{
    const string Selected = "CurrentAnimal", Owns = "OwnsAnimal";
    const int Price = 100;

    [NotStored] public VoxelAnimalController instance;
    /// <summary>The one that is shown, in ItemDef.itemDefAnimals.</summary>
    [NotStored] public int currentAnimal;

    public override void OnCreate()
    {
        base.OnCreate();
        currentAnimal = getSelectedAnimal();
        MessageBoxYesNoAd.route(MsgBoxType.BuyAnimal, onMSGBox_Yes, null, onMSGBox_Ad);
    }

    /// <summary>The animals come with a module, a little later.</summary>
    public override void OnFirstFrame()
    {
        // Tried twice, because a refresh does nothing while the list of animals is still empty.
        After(0.25f, justRefresh);
        After(0.5f, justRefresh);
    }

    public static int getSelectedAnimal() => Preferences.Get(Selected, 0);
    public int getAnimalPrice() => Price;

    public void nextAnimal() => scrollAndRefresh(1);
    public void prevAnimal() => scrollAndRefresh(-1);
    public void justRefresh() => scrollAndRefresh(0);

    public void showOwnedAndSelected()
    {
        // Drops an animal that was only looked at: Selected is written for owned ones alone.
        currentAnimal = getSelectedAnimal();
        justRefresh();
    }

    /// <summary>The first one is a gift.</summary>
    public bool isCurrentOwned()
    {
        // Written before the read below, so that animal 0 is owned even with empty settings.
        if (currentAnimal == 0) Preferences.Set(Owns + 0, 1);
        return Preferences.Get(Owns + currentAnimal, 0) == 1;
    }

    /// <summary>To look at an animal that he owns is to choose it.</summary>
    public void scrollAndRefresh(int d)
    {
        int count = ItemDef.itemDefAnimals.Count;
        // Going on with an empty list would turn a stored choice of 3 into 0, and since animal 0
        // is owned, save that over it.
        if (count == 0) return;
        currentAnimal += d;
        // Wraps round at both ends: with 5 animals, one back from 0 gives 4, and one on from 4
        // gives 0. An index beyond the list also becomes 0.
        currentAnimal = currentAnimal < 0 ? count - 1 : currentAnimal < count ? currentAnimal : 0;
        if (isCurrentOwned()) Preferences.Set(Selected, currentAnimal);
        // The old model goes first, or each refresh would leave one more on the stand.
        if (instance) Destroy(instance.Object);
        instance = ItemDef.instantiateAnimalByIndex(currentAnimal);
        instance.Object.SetParentLocal(Object);
        (instance.Object.Position, instance.Object.Rotation) = (Object.Position, Object.Rotation);
        if (UIAnimalSelect.Singleton) UIAnimalSelect.Singleton.setDisplayPrice($"{getAnimalPrice()}C");
    }

    public void unlockCurrentAnimal()
    {
        Preferences.Set(Owns + currentAnimal, 1);
        // Now that the animal is owned, this refresh also stores it as the selected one.
        justRefresh();
        if (UIAnimalSelect.Singleton) UIAnimalSelect.Singleton.refreshLockIcon();
    }

    public void onClickedBuyAnimal() =>
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.BuyAnimal, $"Would you like to unlock this animal for {getAnimalPrice()} gold?", null);

    public void onMSGBox_Yes(MsgBoxType kind)
    {
        if (kind != MsgBoxType.BuyAnimal) return;
        // The price is asked for once, and only a successful payment unlocks.
        bool paid = CoinsSystem.buyVal(getAnimalPrice());
        if (paid) unlockCurrentAnimal();
        MessageBoxYesNoAd.inform(paid ? "Animal unlocked!" : "Sorry, you don't have enough coins!");
    }

    public void onMSGBox_Ad(MsgBoxType kind)
    {
        if (kind == MsgBoxType.BuyAnimal) MyAdsLib.showRewardVideo(onVideoOver);
    }

    static void onVideoOver(MyAdResult result)
    {
        switch (result)
        {
            // The stand may be gone when the video ends; then nothing is unlocked and no message
            // appears.
            case MyAdResult.Finished when Singleton:
                Singleton.unlockCurrentAnimal();
                MessageBoxYesNoAd.inform("Animal unlocked for totally free today!");
                break;
            case MyAdResult.Skipped: MessageBoxYesNoAd.inform("Unlock canceled by user!"); break;
            case MyAdResult.Failed: MessageBoxYesNoAd.inform("Video not available right now, please try again later!"); break;
        }
    }
}
