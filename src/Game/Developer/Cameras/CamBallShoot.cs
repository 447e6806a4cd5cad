namespace Pellan.Game;

/// <summary>Throws a ball from the middle of the picture at each click, to try what is solid.</summary>
public class CamBallShoot : Component
{
    const float Size = 0.1f, Force = 500;

    public override void OnFrame()
    {
        if (Input.Down("MouseLeft") && Camera.Main) shootBall(Camera.Main.ViewRay(new(0.5f)));
    }

    static void shootBall(Ray ray)
    {
        var ball = Primitives.MakeObject("Sphere");
        (ball.Position, ball.LocalScale) = (ray.Origin, new(Size));
        var body = ball.Add<Body>();
        body.Detection = DetectionMode.ContinuousDynamic;
        body.AddForce(ray.Direction * Force);
    }
}
