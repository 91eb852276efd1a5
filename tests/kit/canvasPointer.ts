import { vi } from 'vitest';
import type { Vec2 } from '#engine';
import { followPointer } from '#src/engine/browser/pointer';

/** A canvas as large as the game. The returned function sends it an event of a pointer. */
export function canvasPointer(pointerType = 'mouse') {
  vi.stubGlobal('document', {});
  vi.stubGlobal('HTMLElement', class {});
  const size = { clientWidth: 1280, clientHeight: 720 };
  const canvas = Object.assign(new EventTarget(), size, { style: {}, setPointerCapture: () => {} });
  followPointer(canvas as unknown as HTMLCanvasElement);
  return (type: string, { x, y }: Vec2, timeStamp = 0): void => {
    const event = new Event(type);
    const facts = { offsetX: x, offsetY: 720 - y, timeStamp, pointerId: 1, pointerType, button: 0 };
    for (const [name, value] of Object.entries(facts)) Object.defineProperty(event, name, { value });
    canvas.dispatchEvent(event);
  };
}
