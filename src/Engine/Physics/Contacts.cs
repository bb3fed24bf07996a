namespace Zindlewood.Engine;

/// <summary>Hears that something entered the object's trigger, or that the object entered one.</summary>
public interface ITriggerEnter { void OnTriggerEnter(Collider other); }

/// <summary>Hears that something moved out of the trigger again, but not that one of the two was switched off or destroyed.</summary>
public interface ITriggerExit { void OnTriggerExit(Collider other); }

/// <summary>Hears in every fixed step that something is still inside.</summary>
public interface ITriggerStay { void OnTriggerStay(Collider other); }

/// <summary>Hears that two solid things touch.</summary>
public interface ICollisionEnter { void OnCollisionEnter(Collider other); }

public interface ICollisionExit { void OnCollisionExit(Collider other); }
