namespace Pellan.Game;

/// <summary>The buttons round the AnimalViewer, shown in place of the menu: two arrows, a lock with the price, and the way back.</summary>
public class UIAnimalSelect : Published<UIAnimalSelect>
{
    /// <summary>Shown while the player does not own the animal.</summary>
    public SceneObject lockIcon;
    public Text lockPrice;
    /// <summary>Where the menu's camera goes meanwhile, if anywhere.</summary>
    public SceneObject camPos;

    static AnimalViewer viewer => AnimalViewer.Singleton;

    public void onAnimalSelectShow()
    {
        refreshLockIcon();
        if (camPos) UICameraControl.setLerpTargetSafe(camPos);
    }

    [Operation] public void onClickedPrev()
    {
        if (viewer) viewer.prevAnimal();
        refreshLockIcon();
    }

    [Operation] public void onClickedNext()
    {
        if (viewer) viewer.nextAnimal();
        refreshLockIcon();
    }

    [Operation] public void onClickedLockIcon()
    {
        if (viewer) viewer.onClickedBuyAnimal();
    }

    [Operation] public void onClickedBack()
    {
        if (viewer && !viewer.isCurrentOwned()) viewer.showOwnedAndSelected();
        Object.SetActive(false);
        UICameraControl.lerpToStartSafe();
        UIMainMenu.safeShow();
    }

    public void refreshLockIcon() => lockIcon.SetActive(!viewer || !viewer.isCurrentOwned());

    public void setDisplayPrice(string price)
    {
        if (lockPrice) lockPrice.Value = price;
    }
}
