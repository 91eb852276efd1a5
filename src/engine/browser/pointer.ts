import { aim } from '../controls/aim';
import { Haste, isNear } from '../controls/Haste';
import { turnWheel } from '../controls/wheel';
import type { Vec2 } from '../core/math';
import { services } from '../core/services';
import { touches } from '../touch/TouchDispatcher';

/** Pixels for each unit in which browsers count the wheel (`deltaMode`): pixels, lines, pages. */
const WHEEL_UNITS = [1, 40, 600];

/** Pixels by which a finger may miss a button. */
const FINGER_REACH = 10;

/** Pixels by which a finger may roll while it taps. */
const FINGER_ROLL = 8;

/** Passes mouse and touch input on the canvas on to the nodes, in world coordinates. */
export function followPointer(canvas: HTMLCanvasElement): void {
  const scale = (): number => services.screen.width / canvas.clientWidth;
  // Measured on the canvas itself, which may be turned on its side.
  const place = ({ offsetX, offsetY }: MouseEvent): Vec2 => ({
    x: offsetX * scale(),
    y: (canvas.clientHeight - offsetY) * scale(),
  });
  /** Offset from where the finger lies to what it points at. */
  let shift: Vec2 = { x: 0, y: 0 };
  /** A finger that may be tapping, and where it went down. Until it has moved on, it counts as still there. */
  let tap: { finger: number; at: Vec2 } | null = null;
  const point = (event: PointerEvent): Vec2 => {
    const { x, y } = place(event);
    const at = { x: x + shift.x, y: y + shift.y };
    if (tap?.finger !== event.pointerId) return at;
    if (Math.hypot(at.x - tap.at.x, at.y - tap.at.y) < FINGER_ROLL * scale()) return tap.at;
    tap = null;
    return at;
  };
  const haste = new Haste();
  /** A finger that went down too hastily to mean what lies under it (see `Haste`). It is ignored unless it moves on. */
  let held: { finger: number; at: Vec2 } | null = null;
  canvas.addEventListener('pointerdown', (event) => {
    if (event.pointerType === 'mouse' && event.button !== 0) return;
    // A tap beside an open text field closes it.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // Moves and the end of the touch are then heard outside the canvas too.
    canvas.setPointerCapture(event.pointerId);
    const at = place(event);
    if (!touches.isDown) {
      const isFinger = event.pointerType === 'touch';
      const aimed = isFinger ? aim(at, FINGER_REACH * scale()) : at;
      shift = { x: aimed.x - at.x, y: aimed.y - at.y };
      tap = isFinger ? { finger: event.pointerId, at: aimed } : null;
      held = haste.press(aimed, event.timeStamp) ? null : { finger: event.pointerId, at: aimed };
    }
    if (!held) touches.down(point(event), event.pointerId);
  });
  canvas.addEventListener('pointermove', (event) => {
    const at = point(event);
    if (held?.finger === event.pointerId && !isNear(at, held.at)) {
      touches.down(held.at, event.pointerId);
      held = null;
    }
    touches.move(at, event.pointerId);
  });
  canvas.addEventListener('pointerup', (event) => {
    held = null;
    touches.up(point(event), event.pointerId);
  });
  canvas.addEventListener('pointercancel', (event) => {
    held = null;
    touches.cancel(event.pointerId);
  });
  canvas.addEventListener('wheel', (event) => {
    // With Ctrl, or two fingers on a trackpad, the wheel zooms the page. In a zoomed one it moves what is seen of it.
    if (event.ctrlKey || (window.visualViewport?.scale ?? 1) > 1) return;
    event.preventDefault();
    const unit = (WHEEL_UNITS[event.deltaMode] ?? 1) * scale();
    turnWheel(place(event), { x: event.deltaX * unit, y: event.deltaY * unit });
  });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.style.touchAction = 'none';
  // Older versions of Safari scroll and zoom the page in spite of `touchAction`.
  canvas.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
}
