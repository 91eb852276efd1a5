import { cardConfig } from '#content/battle/plantSheets';
import { notices } from '#content/notices';
import { ENoticeType } from '#src/framework/notice/ENoticeType';
import type { Fields } from '#src/network/proto/codec';
import type { Notice } from '#src/network/proto/messages';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { chanceOf } from '../chance';
import { near } from '../ladders/index';

/** The notice of a feat, for all players. `params` fill the gaps of its text in their order. */
export const noticeOf = (feat: keyof typeof notices, ...params: string[]): Fields<Notice> => ({
  type: ENoticeType.Marquee,
  msgId: notices[feat].id,
  params,
});

const OFTEN = 10 * 60_000;
/** The notices are about rivals with up to this many trophies. */
const KNOWN = 3000;

/** Makes a notice every ten minutes about a rival who has drawn a super-rare plant. */
export class LuckyRivals {
  private _last = 0;

  news(now: number): Fields<Notice>[] {
    const time = Math.floor(now / OFTEN);
    if (time === this._last) return [];
    this._last = time;
    const random = chanceOf(`luck/${time}`);
    const plants = plantsOfChoice(cardConfig, { rarity: PlantRareType.superRare });
    const plant = plants[Math.floor(random() * plants.length)];
    const [rival] = near('cups', Math.floor(random() * KNOWN), now);
    return plant && rival ? [noticeOf('superRareDrawn', rival.name, plant.name)] : [];
  }
}
