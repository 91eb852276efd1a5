import type { Vec2 } from '../core/math';
import { services } from '../core/services';
import { touches } from '../touch/TouchDispatcher';

/** Hands mouse and fingers on the canvas to the nodes, as points of the world. */
export function followPointer(canvas: HTMLCanvasElement): void {
  const point = (event: PointerEvent): Vec2 => {
    const { left, bottom, width } = canvas.getBoundingClientRect();
    const scale = services.screen.width / width;
    return { x: (event.clientX - left) * scale, y: (bottom - event.clientY) * scale };
  };
  canvas.addEventListener('pointerdown', (event) => {
    if (event.pointerType === 'mouse' && event.button !== 0) return;
    // A tap beside a text field ends it.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // Moves and the end are heard outside the canvas too.
    canvas.setPointerCapture(event.pointerId);
    touches.down(point(event), event.pointerId);
  });
  canvas.addEventListener('pointermove', (event) => touches.move(point(event), event.pointerId));
  canvas.addEventListener('pointerup', (event) => touches.up(point(event), event.pointerId));
  canvas.addEventListener('pointercancel', (event) => touches.cancel(event.pointerId));
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.style.touchAction = 'none';
  // Older Safari scrolls and zooms the page in spite of it.
  canvas.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
}
