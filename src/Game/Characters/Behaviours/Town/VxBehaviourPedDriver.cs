/*
 * Keeps a person in his car seat and, if he drives, turns his state into a command for the car on
 * each update. Shots, blows and hits on the car move the state from driving around to a chase or
 * to stopping. Once the car stands, he plays the exit animation, and its end puts him on foot with
 * an attack or flee behaviour on top. Passengers share the states, but only the driver steers and
 * brakes. A cleared ai.curVeh marks that he is out, while carAI stays set.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Nothing here leads back out of ExitingVehicle; the behaviour ends once he has left the car.
/// </summary>
public enum PedDriverState
{
    WantsInitDrivingAround, DrivingAround, GoingToStopAndExit, ExitingVehicle, ApproachEasilyPosition, DriveTowardsObject,
}

/// <summary>
/// Sits in a car of the traffic, and at the wheel tells it what to do. In danger they stop, get out, and fight or run;
/// the police give chase first.
/// </summary>
public class VxBehaviourPedDriver : VxBehaviourBase
{
    const float PoliceHear = 25, OthersHear = 5;        // metres
    const float StuckAfter = 3, CarvesFor = 10;         // seconds

    public CarAI carAI;
    public VehicleSeat seat;
    public PedDriverState state;
    public int updatesPassed;
    /// <summary>Where the car was when it last got on.</summary>
    public Vector3 lp;
    public float stuckTime;

    bool isExiting => state == PedDriverState.ExitingVehicle;

    public bool isAlive() => ai && ai.bIsAlive;
    public bool isPolice() => ai && ai.team == AI_Team.Police;
    public bool isDriver() => seat == VehicleSeat.Driver;
    public bool isStuckInPlaceTooLong() => stuckTime > StuckAfter;
    public void resetStuckTime() => stuckTime = 0;

    public override bool canAddBehaviourOnTopOfThat() => false;
    /// <summary>A passenger's limbs touch neither car nor road: he would fall through both.</summary>
    public override bool canBeAliveRagdolled() => !ai.curVeh;
    public override RootMoveMode getRootMoveEnabled() => isExiting ? RootMoveMode.Enabled_CarExit : RootMoveMode.Disabled;

    public override void onBehaviourAdded()
    {
        ai.setHitboxLayer(Interactionables.layer_hitiBoxOfVehiclePassenger);
        initDrivingCarAnim();
    }

    public override bool updateBehaviour()
    {
        // Back on top after a fight on foot, it has nothing left to say: it would put him into a seat that he has no more.
        if (!ai.bIsAlive || isExiting && !ai.curVeh) return true;
        if (!carAI) return false;
        // Something else may have switched the agent on, which could pull him off his seat.
        if (ai.nma.Enabled)
        {
            ai.nma.Enabled = false;
            resetOffsetsIfNeeded();
        }
        if (isDriver()) updateStuckCarDetector();
        if (isExiting) return false;
        // Corrects his place on updates 1 to 4 and then on each tenth. The return above spares him
        // this while he gets out, or it would undo the animation's movement.
        if (++updatesPassed < 5 || updatesPassed % 10 == 0) resetOffsetsIfNeeded();
        switch (state)
        {
            case PedDriverState.WantsInitDrivingAround:
                state = PedDriverState.DrivingAround;
                initDrivingCarAnim();
                break;
            case PedDriverState.DrivingAround when isDriver(): driveAround(); break;
            case PedDriverState.GoingToStopAndExit: stop(); break;
            case PedDriverState.DriveTowardsObject when isDriver(): chase(); break;
        }
        return false;
    }

    public override bool onSoundEvent(AITargetBase src, SceneObject where, SoundEventType type)
    {
        if (isExiting || !carAI) return true;
        float distance = Vector3.Distance(ai.Object.Position, where.Position);
        if (distance < PoliceHear && isPolice())
        {
            // The enemy must be set before startApproachingEnemyIfItMakesSense, which refuses
            // without one.
            ai.setMyEnemy(src);
            startSiren();
            WantedLevel.onPlayerShotSeenByPolice(ai, src, where, type);
            if (isDriver() && !startApproachingEnemyIfItMakesSense()) state = PedDriverState.GoingToStopAndExit;
        }
        // This overrides a chase begun just above. At 20 m a police driver gives chase, his mate
        // only starts the siren and others ignore the shot; at 3 m they all stop and get out.
        if (distance >= OthersHear) return true;
        state = PedDriverState.GoingToStopAndExit;
        ai.setMyEnemy(src);
        return true;
    }

    public override void onApplyDamage(int f, AITargetBase attacker, DamageType dt)
    {
        // Later blows change nothing, so a chase or a stop under way is not started over.
        if (state != PedDriverState.DrivingAround || !isAlive()) return;
        resetStuckTime();
        ai.setMyEnemy(attacker);
        if (isPolice()) startSiren();
        if (!(isPolice() && isDriver() && startApproachingEnemyIfItMakesSense())) state = PedDriverState.GoingToStopAndExit;
    }

    public override void onCarCollisionEvent(CarCollisionEvent eType, VehiclePartType part, Contact cc, AITargetBase attacker)
    {
        if (eType == CarCollisionEvent.CarHitWithBullet && state == PedDriverState.DrivingAround)
            (state, stuckTime) = (PedDriverState.GoingToStopAndExit, 0);
    }

    public override void onFullBodyAnimDone(string animName)
    {
        // The prefix fits both exit animations. If he was killed on the way out, curVeh is already
        // null and the corpse gets no new behaviour.
        if (!isExiting || !ai.curVeh || animName?.StartsWith("ExitingCar") != true) return;
        // The open doors become obstacles before his agent is switched on again, so that paths
        // lead round them.
        ExtraNavObstaclesCarveManager.cloneObstacleFor(carAI.getDriverDoorGO(), CarvesFor);
        ExtraNavObstaclesCarveManager.cloneObstacleFor(carAI.getPassengerDoorGO(), CarvesFor);
        returnToNormalPedMode();
    }

    public override void onKilled(AITargetBase atker)
    {
        // Only the driver's death stops the ride for the others; a dead passenger just leaves his
        // seat.
        if (isDriver() && carAI)
        {
            carAI.makeAllPassengersExit(this);
            leaveCarStanding();
        }
        if (carAI) carAI.veh.passThrough(ai);
        leaveSeat();        // or the car would drag the body along, and take it away in the end
    }

    public void onCarReachedMovingTarget(CarAI srcCar, SceneObject movingTarget)
    {
        if (srcCar == carAI && state == PedDriverState.DriveTowardsObject) state = PedDriverState.GoingToStopAndExit;
    }

    public void onMakeAllPassengersExit(CarAI srcAr)
    {
        // Who is getting out already is left alone, or his animation would begin again.
        if (state is PedDriverState.DrivingAround or PedDriverState.GoingToStopAndExit) doExitCarInternal();
    }

    public void initDrivingCarAnim()
    {
        resetOffsets();
        ai.nma.Enabled = false;
        ai.playFullBody("DrivingCar", true);
    }

    /// <summary>
    /// Zero is relative to the parent he is attached to in the car, so this must not run after
    /// leaveSeat.
    /// </summary>
    public void resetOffsets() => (ai.Object.LocalPosition, ai.Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);

    public void resetOffsetsIfNeeded()
    {
        // The limit is a squared length and means 1 cm: at 2 cm (0.0004) he is put back, at half a
        // centimetre he is not. A turn alone does not trigger it.
        if (ai.Object.LocalPosition.LengthSquared() > 1e-4f) resetOffsets();
    }

    public void updateStuckCarDetector()
    {
        // 0.5 is squared, so about 0.7 m. Slow progress adds up because lp stays put until then:
        // at 0.3 m/s the car gets there in 2.4 seconds, at 0.2 m/s it needs 3.5 and counts as
        // stuck.
        if (Vector3.DistanceSquared(carAI.Object.Position, lp) > 0.5f) (lp, stuckTime) = (carAI.Object.Position, 0);
        else stuckTime += Time.Delta;
    }

    public void startSiren() => carAI.setSirenState(true);

    public bool startApproachingEnemyIfItMakesSense()
    {
        // The time is cleared because the detector also runs in ordinary traffic; a wait there
        // would otherwise end the chase at once. Without an enemy the state stays as it was, and
        // the caller must choose another.
        if (ai.myEnemy) (state, stuckTime) = (PedDriverState.DriveTowardsObject, 0);
        return ai.myEnemy;
    }

    public bool canDriverSeePlayer()
    {
        var eye = ai.Object.Position + Vector3.UnitY;
        var way = MovementControllerTarnwick.getPositionSafe() - eye;
        // The ray starts 2 m ahead of the eye, so nothing nearer blocks it. Hitting nothing counts
        // as seeing him, as does hitting something above or below him in the hierarchy. Which way
        // the driver looks plays no part.
        return !Physics.Ray(eye + 2 * way.Normalized(), way.Normalized(), out var hit, way.Length(), Layers.Default)
            || hit.Collider.Object.GetAbove<MovementControllerTarnwick>()
            || hit.Collider.Object.GetBelow<MovementControllerTarnwick>(inactive: false);
    }

    public void exitMyselfAndPassengers()
    {
        carAI.makeAllPassengersExit(this);
        ExtraNavObstaclesCarveManager.cloneObstacleFor(carAI.Object, CarvesFor);
        doExitCarInternal();
    }

    public void doExitCarInternal()
    {
        resetOffsets();
        state = PedDriverState.ExitingVehicle;
        // True for whoever sits on the left: the driver of a left-hand drive car or the passenger
        // of a right-hand one. The others play the mirrored animation.
        ai.playFullBody(isDriver() == carAI.isDriverOnLeftSide() ? "ExitingCar" : "ExitingCarMirror", false);
        if (isDriver())
        {
            carAI.vehicleCommand = VehicleAICommand.FullStop;       // also when it was his passenger who wanted out
            carAI.openDriverDoor();
        }
        else carAI.openPassengerDoor();
    }

    /// <summary>The armed fight; the others only a player without a gun, and only until he draws one.</summary>
    public void returnToNormalPedMode()
    {
        leaveSeat();
        // Keeps only his heading, or he would stand as tilted as the car was on a slope.
        ai.Object.EulerAngles = new(0, ai.Object.EulerAngles.Y, 0);
        ai.nma.Enabled = !ai.isRagdolled();
        if (isPolice() || ai.hasGun() || CurrentProjectName.townspeopleFightBack()) ai.forceAddAttackBehaviourIgnoringLimits();
        else if (ai.isPlayerEnemyButWithoutGun()) ai.forceAddAttackBehaviourIgnoringLimits().bFleeWhenPlayerDrawsGun = true;
        else ai.forceAddFleeBehaviourIgnoringLimits();
        if (isDriver()) leaveCarStanding();         // an officer may drive on without his mate
        // Squared, since the limit is compared with a squared distance; beyond the end of the fog
        // he may vanish.
        ai.setAutoRemoveIfDistToPlayerSQGreaterThan(Fog.End * Fog.End);
    }

    void leaveSeat()
    {
        ai.setHitboxLayer(Interactionables.layer_hitiBox);
        ai.Object.SetParent(null);
        // From here on updateBehaviour takes an exiting man as done and returns true.
        ai.curVeh = null;
    }

    void leaveCarStanding()
    {
        carAI.detachFromDriver();
        carAI.disableFakePhysics();         // without wheels it would hang there like a wall
        carAI.vehicleCommand = VehicleAICommand.DoNothing_DriverLeftVehicle;
    }

    void driveAround()
    {
        if (CurrentProjectName.townspeopleFightBack() && ai.myEnemy) state = PedDriverState.GoingToStopAndExit;
        else if (isPolice() && WantedLevel.wantedLevel > 0 && canDriverSeePlayer())
        {
            ai.setMyEnemy(MovementControllerTarnwick.Singleton);
            startSiren();
            startApproachingEnemyIfItMakesSense();
        }
        // Also given when the state has just changed; the next update's stop or chase replaces it.
        carAI.vehicleCommand = VehicleAICommand.RandomTrafficMove;
    }

    void stop()
    {
        if (isDriver())
        {
            resetOffsets();
            carAI.vehicleCommand = VehicleAICommand.FullStop;
        }
        // Passengers come here too but cannot brake, so they wait until the car stands.
        if (carAI.hasStopped()) exitMyselfAndPassengers();
    }

    void chase()
    {
        if (isStuckInPlaceTooLong())
        {
            state = PedDriverState.GoingToStopAndExit;
            return;
        }
        // Read anew each time, as the enemy may be gone. Then the car stops, stuckTime grows, and
        // after 3 seconds he gets out.
        carAI.movingTarget = ai.myEnemy ? ai.myEnemy.Object : null;
        carAI.vehicleCommand = ai.myEnemy ? VehicleAICommand.DriveTowardsMovingObject : VehicleAICommand.FullStop;
    }
}
