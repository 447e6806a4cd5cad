namespace Pellan.Game;

// On an animal he keeps his view and his weapons, and his keys steer it.
public partial class MovementControllerTarnwick
{
    [NotStored] public AnimalAI ridingAnimal;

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
        aimTowards(Object.Position + animal.Object.Forward * 10, 1000);
    }

    public void exitCurrentAnimal()
    {
        if (!ridingAnimal) return;
        rb.Kinematic = false;
        ridingAnimal.onRiderLeave(this);
        ridingAnimal = null;
        Object.SetParent(null);
    }

    public override void onRidedAnimalDied(AnimalAI an) => exitCurrentAnimal();

    void sitStill() => (rb.Velocity, rb.Kinematic) = (default, true);

    void steerAnimal() => ridingAnimal.animalRideMovement(forwardMove, sideMove, Object.Forward, Object.Right);
}
