namespace Pellan.Game.Tests;

/// <summary>Counts as a vehicle, and needs neither body nor wheels.</summary>
sealed class DummyVehicle : BaseVehicle
{
    public override void OnFirstFrame() { }
}
