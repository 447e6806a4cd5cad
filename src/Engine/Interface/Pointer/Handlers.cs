namespace Pellan.Engine;

// Components implement these to hear of the pointer. Events go to the topmost graphic that takes hits, then up to the nearest
// object with a handler. Release and drag go to what was pressed, wherever the pointer is by then.

public interface IPointerDown { void OnPointerDown(PointerEvent e); }

public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>Pressed and released on the same object.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>Moved while pressed.</summary>
public interface IPointerDrag { void OnPointerDrag(PointerEvent e); }

/// <summary>The mouse came over the object, or left it.</summary>
public interface IPointerHover { void OnPointerHover(bool over); }

public interface IPointerWheel { void OnPointerWheel(PointerEvent e); }
