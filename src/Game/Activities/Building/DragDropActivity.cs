namespace Zindle;

/// <summary>Something to build from parts.</summary>
public class DragDropActivity : QuitableActivity;
