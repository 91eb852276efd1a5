import { Label } from '#engine';
import { findCanvas } from './canvas';

/** Shows the loading overlay of the main scene; other scenes have none. */
export function showWindowLoading(text = '系 统 加 载 中 . . .'): void {
  const overlay = findCanvas()?.child('Loading');
  if (!overlay) return;
  overlay.active = true;
  const label = overlay.descendant('jiazaizhong')?.getComponent(Label);
  if (label) label.text = text;
}

export function hideWindowLoading(): void {
  const overlay = findCanvas()?.child('Loading');
  if (overlay) overlay.active = false;
}

/** Shows the overlay while `work` runs and takes it away however that ends. */
export async function loadingWhile<T>(work: () => T | Promise<T>, text?: string): Promise<T> {
  showWindowLoading(text);
  try {
    return await work();
  } finally {
    hideWindowLoading();
  }
}
