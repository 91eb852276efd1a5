import type { PanelRecord } from '../contracts';
import { gg } from '../gg';
import { findCanvas } from './canvas';

/**
 * For a question without whose answer nothing may go on. Whoever waits for the network may have blocked the screen, or
 * covered it with a curtain.
 */
export function bringToFront(panel: PanelRecord): void {
  gg.tzUtils.hideBlock();
  const node = gg.panelRouter.getPanel(panel);
  if (node) findCanvas()?.addChild(node);
}
