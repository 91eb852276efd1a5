import type { PanelRecord } from '../contracts';
import { gg } from '../gg';
import { findCanvas } from './canvas';

/**
 * Moves an open panel above everything, for a question that must be answered before anything goes on. Code that waits
 * for the network may have blocked the screen, or covered it with a curtain.
 */
export function bringToFront(panel: PanelRecord): void {
  gg.tzUtils.hideBlock();
  const node = gg.panelRouter.getPanel(panel);
  if (!node) return;
  findCanvas()?.addChild(node);
  // What blocks or covers the screen is made at its first use, which may still come.
  node.zIndex = 1;
}
