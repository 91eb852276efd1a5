import { instantiate, type Node, tween } from '#engine';
import type { Plant } from '#src/battle/units/Plant';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { setText } from '#src/ui/kit/fill';
import { boxes } from '#src/ui/kit/look';

/** A row has this many other units at most. */
const MOST = 4;
const WIDTH = 150;
const GAP = 18;
/** Below the board, where nobody shops any more. */
const PLACE = [0, -112] as const;
const FADE = 0.2;
/** Reaches beyond the edges of every screen. */
const SHADE = [2560, 1440] as const;

const card = box('card', boxes.row, { size: [WIDTH, 196] }, [
  icon('plant', '', { size: [118, 118], at: [0, 28] }),
  box('att', boxes.attack, { size: [62, 36], at: [-35, -68] }, [text('num', '', { font: 24, outlined: true })]),
  box('hp', boxes.health, { size: [62, 36], at: [35, -68] }, [text('num', '', { font: 24, outlined: true })]),
]);

/** The cards lie above the shop's: without the shade, they would pass for goods. */
const gifts = group('gifts', {}, [box('shade', boxes.dim, { size: SHADE }), group('cards', { at: PLACE })]);

/** Shows on cards what each of these units is given. The front one has its card at the right, as on the board. */
export function showGifts(layer: Node, units: readonly Plant[], hp: number, att: number, seconds: number): void {
  const shown = layer.addChild(instantiate(gifts));
  const cards = shown.need('cards');
  const row = units.slice(0, MOST).toReversed();
  for (const [i, unit] of row.entries()) {
    const node = cards.addChild(instantiate(card));
    node.x = (i - (row.length - 1) / 2) * (WIDTH + GAP);
    void loadIconSprite(node.need('plant'), gg.gameMgr.getPlantPicPath2(unit.plantType, EIconPic.plant_cardView) ?? '');
    setText(node.need('att/num'), `+${att}`);
    setText(node.need('hp/num'), `+${hp}`);
  }
  cards.scale = 0;
  tween(cards).to(FADE, { scale: 1 }, 'backOut').start();
  shown.opacity = 0;
  tween(shown)
    .to(FADE, { opacity: 255 })
    .delay(seconds - 2 * FADE)
    .to(FADE, { opacity: 0 })
    .call(() => shown.destroy())
    .start();
}
