namespace Pellan.Game;

// On an animal he keeps his view and his weapons, and his keys steer it.
public partial class MovementControllerTarnwick
{
    const float ClearOfAnimal = 1.5f;           // metres
    const float SlidesOffAt = 3;                // metres a second, to the left

    [NotStored] public AnimalAI ridingAnimal;

    bool turnsWithAnimal;                       // until he looks where it looks, or round himself

    public static bool isRidingAnimalSafe() => Singleton && Singleton.isRidingAnimal();
    public bool isRidingAnimal() => ridingAnimal;

    public void handleInteractionAnimalAI(AnimalAI animal) => warpToAnimalAndStartRiding(animal);

    public override void warpToAnimalAndStartRiding(AnimalAI animal)
    {
        exitCurrentVehicle();
        exitCurrentAnimal();
        ridingAnimal = animal;
        Object.SetParent(animal.Object);
        sitStill();
        animal.onStartedRiding(this);
        turnsWithAnimal = true;
    }

    public void exitCurrentAnimal()
    {
        if (!ridingAnimal) return;
        rb.Kinematic = false;
        Run(slideOff(ridingAnimal.Object));
        ridingAnimal.onRiderLeave(this);
        ridingAnimal = null;
        Object.SetParent(null);
    }

    public override void onRidedAnimalDied(AnimalAI an) => exitCurrentAnimal();

    /// <summary>He is let go in the middle of the animal: he would stick in it, were it solid for him before he has stepped away.</summary>
    IEnumerator<Wait> slideOff(SceneObject animal)
    {
        rb.Ignore(animal);
        rb.Velocity = -animal.Right * SlidesOffAt;
        yield return Wait.Until(() => !animal || (animal.Position - Object.Position).Flat().Length() > ClearOfAnimal);
        if (animal) rb.Ignore(animal, false);
    }

    void sitStill() => (rb.Velocity, rb.Kinematic) = (default, true);

    /// <summary>In every frame.</summary>
    void lookWhereAnimalLooks()
    {
        if (ridingAnimal && turnsWithAnimal) turnsWithAnimal = aimTowards(Object.Position + ridingAnimal.Object.Forward * 10, 1000) >= 1;
    }

    void steerAnimal() => ridingAnimal.animalRideMovement(forwardMove, sideMove, Object.Forward, Object.Right);
}
