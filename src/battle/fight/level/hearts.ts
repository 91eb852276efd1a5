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

export const fullOf = (cell: Node | undefined): Node | null => cell?.child('yz0') ?? null;

interface Changing {
  /** Seconds until the first heart changes. */
  wait?: number;
  done?: () => void;
}

/** The hearts stand as before a round that has cost `lost` lives; then those break from the right. */
export function breakHearts(row: Node, left: number, lost: number, more?: Changing): void {
  change(row, left + lost, left + lost - 1, left, more);
}

/** The last `given` of the player's lives appear, from the left. */
export function fillHearts(row: Node, left: number, given: number, more?: Changing): void {
  change(row, left - given, left - given, left - 1, more);
}

/** Shows `count` hearts, and breaks or fills those between two places, one after the other. */
function change(row: Node, count: number, from: number, to: number, { wait = GAP, done }: Changing = {}): void {
  row.children.forEach((cell, i) => {
    fullOf(cell)!.active = i < count;
  });
  const isGiven = from === count;
  const steps = tween(row).delay(wait);
  for (let i = from; isGiven ? i <= to : i >= to; i += isGiven ? 1 : -1)
    steps.call(() => changeHeart(row.children[i], isGiven)).delay(GAP);
  steps.call(() => done?.()).start();
}

function changeHeart(cell: Node | undefined, isGiven: boolean): void {
  const heart = fullOf(cell);
  if (!cell || !heart) return;
  gg.audioMgr?.playEffect('game/loveLose');
  heart.active = isGiven;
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
