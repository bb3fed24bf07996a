namespace Zindlewood.Engine;

/// <summary>Something on a canvas, or in the world, that does one thing when tapped.</summary>
public class Button : Component, IPointerClick
{
    public bool Interactable { get; set; } = true;
    public readonly Signal Clicked = new();

    public void OnPointerClick(PointerEvent finger)
    {
        if (Interactable)
            Click();
    }

    protected virtual void Click() => Clicked.Raise();
}

/// <summary>A button that is on or off and shows it.</summary>
public sealed class Toggle : Button
{
    bool isOn;

    /// <summary>Shown while the toggle is on.</summary>
    public SceneObject? Mark { get => field.OrNull(); init; }

    public readonly Signal<bool> Changed = new();

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            ShowMark();
            Changed.Raise(value);
        }
    }

    protected override void OnCreated() => ShowMark();

    void ShowMark() => Mark?.SetActive(isOn);

    protected override void Click()
    {
        IsOn = !IsOn;
        base.Click();
    }
}
