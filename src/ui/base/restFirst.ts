import type { Node } from '#engine';
import { gg } from '#src/framework/gg';

/** Players who tap something away and go on tapping don't pay with this button: they are asked to wait. */
export function restFirst(button: Node): void {
  button.on('hasty', () => gg.tzUtils.showToast('请稍后'));
}
