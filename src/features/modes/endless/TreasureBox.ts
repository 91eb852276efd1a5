import { Component, instantiate, type Node, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { group, icon, text } from '#src/ui/kit/basic';

type Pairs = readonly (readonly number[])[];

const CURRENCY = 'resComm/textures/currency/';
const HERO = 'resComm/textures/loadSp/optional';

/** How many plants of one rarity the box may hold, such as "1~3"; empty for none, also where the table lacks the list. */
export function rangeOf(pairs?: Pairs | null): string {
  const counts = (pairs ?? []).filter(([count = 0, weight = 0]) => count > 0 && weight > 0).map(([count]) => count!);
  if (counts.length === 0) return '';
  const [least, most] = [Math.min(...counts), Math.max(...counts)];
  return least === most ? String(least) : `${least}~${most}`;
}

/** The treasure of a floor: a tap tells what it holds, and it opens when the floor is won. */
export class TreasureBox extends Component {
  static override readonly className: string = 'TreasureBox';

  private get _info(): Node {
    return this.node.need('tc_bg');
  }

  close(): void {
    this._info.active = false;
  }

  turn(floor: number): void {
    const info = this._info;
    info.active = !info.active;
    if (!info.active) return;
    const row = gg.gameMgr.allConfigData.pveEndlessConfig.find(({ id }) => id === floor);
    const entries = row
      ? [
          [`${CURRENCY}JB`, String(row.goldNum)],
          [`${CURRENCY}Jewel`, String(row.diamondsNum)],
          ...[row.blueHeroNum, row.purpleHeroNum, row.orangeHeroNum]
            .map((pairs, i) => [`${HERO}${i + 1}`, rangeOf(pairs)])
            .filter(([, range]) => range),
        ]
      : [];
    const cells = info.need('rewards');
    cells.destroyAllChildren();
    for (const [picture = '', count = ''] of entries)
      cells.addChild(
        instantiate(
          group('rewardItem', { size: [84, 96] }, [
            icon('icon', picture, { size: [56, 56], at: [0, 14] }),
            text('num', count, { font: 20, at: [0, -32], box: [84, 26] }),
          ]),
        ),
      );
    info.need('nothing').active = entries.length === 0;
    // It grows to the left, where there is room.
    info.width = Math.max(330, entries.length * 94 + 20);
    info.x = 45 - info.width / 2;
  }

  shine(done: () => void): void {
    gg.audioMgr?.playEffect('other/mjbzReward');
    const box = this.node.need('box');
    const shake = tween(box).to(0.07, { angle: 9 }).to(0.07, { angle: -9 });
    tween(box)
      .repeat(3, shake)
      .to(0.1, { angle: 0, scale: 1.45 }, 'quadOut')
      .to(0.3, { scale: 1 }, 'backOut')
      .call(done)
      .start();
  }
}
