import { instantiate, Layout, type Node, type NodeSpec, tween, use } from '#engine';
import { EffectView, effectNode } from '#src/battle/screen/EffectView';
import type { EffectName } from '#src/battle/units/effects';
import { gg } from '#src/framework/gg';
import { box, group, icon, type Place } from '#src/ui/kit/basic';

const PLACES = 10;
const CELL = 62;
/** Seconds between two hearts that break or fill. */
const GAP = 0.3;
const SYMBOL = 'resComm/textures/symbol/';

/** A row of dark cells, in which full hearts or won trophies shine. */
export const markCells = (name: string, picture: string, full: string, place: Place = {}): NodeSpec =>
  group(
    name,
    { size: [PLACES * (CELL + 12), CELL], ...place, extra: [use(Layout, { align: 'center', spacingX: 12 })] },
    Array.from({ length: PLACES }, (_, i) =>
      box(
        String(i),
        { fill: 0x3d2a18, fillAlpha: 0.8, radius: 14, edge: { color: 0xe9dcc0, width: 3, alpha: 0.7 } },
        { size: [CELL, CELL] },
        [
          { ...icon('empty', picture, { size: [42, 42], tint: 0x000000 }), opacity: 70 },
          icon('yz0', full, { size: [46, 46] }),
        ],
      ),
    ),
  );

/** The player's lives. */
export const heartCells = (name: string, place?: Place): NodeSpec =>
  markCells(name, `${SYMBOL}heartEmpty`, `${SYMBOL}heartFull`, place);

export const fullOf = (cell: Node): Node => cell.need('yz0');

interface Changing {
  /** Seconds until the first heart changes. */
  wait?: number;
  done?: () => void;
}

/** Shows the lives that the player had. Then the lost ones break from the right, or new ones appear from the left. */
export function changeHearts(row: Node, before: number, now: number, { wait = GAP, done }: Changing = {}): void {
  const isGiven = now > before;
  for (const [i, cell] of row.children.entries()) fullOf(cell).active = i < before;
  const changed = row.children.slice(Math.min(before, now), Math.max(before, now));
  const steps = tween(row).delay(wait);
  for (const cell of isGiven ? changed : changed.reverse()) steps.call(() => changeHeart(cell, isGiven)).delay(GAP);
  steps.call(() => done?.()).start();
}

function changeHeart(cell: Node, isGiven: boolean): void {
  gg.audioMgr?.playEffect('game/loveLose');
  fullOf(cell).active = isGiven;
  burst(cell, isGiven ? 'heartEff' : 'bloodedEff');
  pop(cell);
}

export function pop(cell: Node): void {
  tween(cell).to(0.1, { scale: 1.35 }, 'quadOut').to(0.25, { scale: 1 }, 'backOut').start();
}

export function burst(at: Node, name: EffectName): void {
  const effect = at.addChild(instantiate(effectNode(name)));
  tween(effect)
    .delay(effect.needComponent(EffectView).seconds)
    .call(() => effect.destroy())
    .start();
}
