import { expect, test } from 'vitest';
import { seededRandom } from '#engine';
import { Rows, type Slot } from '#src/engine/draw/Rows';

test('pictures on a sheet never overlap, and all freed room can be used again', () => {
  const random = seededRandom(3);
  const rows = new Rows(256, 256);
  const placed: (Slot & { height: number })[] = [];
  let refused = 0;
  for (let i = 0; i < 2000; i++) {
    if (random() < 0.45 && placed.length > 0) {
      rows.giveBack(placed.splice(Math.floor(random() * placed.length), 1)[0]!);
      continue;
    }
    const [width, height] = [1 + Math.floor(random() * 90), 1 + Math.floor(random() * 40)];
    const slot = rows.take(width, height);
    if (!slot) {
      refused++;
      continue;
    }
    expect(slot.x + width <= 256 && slot.y + height <= 256).toBe(true);
    const meets = placed.some(
      (p) => slot.x < p.x + p.width && p.x < slot.x + width && slot.y < p.y + p.height && p.y < slot.y + height,
    );
    expect(meets).toBe(false);
    placed.push({ ...slot, height });
  }
  expect(refused).toBeGreaterThan(0);
  for (const slot of placed) rows.giveBack(slot);
  expect(rows.take(256, 256)).not.toBeNull();
});
