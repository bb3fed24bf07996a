namespace Zindlewood.Engine;

/// <summary>Lets a routine wait for what calls back when it is over: <c>Play(movement, done.Call); yield return done;</c></summary>
public sealed class Callback : Wait
{
    bool wasCalled;

    public override bool IsOver => wasCalled;
    public void Call() => wasCalled = true;
}
