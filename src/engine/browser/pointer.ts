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
  const point = (event: PointerEvent): Vec2 => {
    const { x, y } = place(event);
    return { x: x + shift.x, y: y + shift.y };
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
      const aimed = event.pointerType === 'touch' ? aim(at, FINGER_REACH * scale()) : at;
      shift = { x: aimed.x - at.x, y: aimed.y - at.y };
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
    // With Ctrl, the wheel zooms the page.
    if (event.ctrlKey) return;
    event.preventDefault();
    const unit = (WHEEL_UNITS[event.deltaMode] ?? 1) * scale();
    turnWheel(place(event), { x: event.deltaX * unit, y: event.deltaY * unit });
  });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.style.touchAction = 'none';
  // Older versions of Safari scroll and zoom the page in spite of `touchAction`.
  canvas.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
}
