import { EAwardType } from '#src/enums/EAwardType';
import { vq_common } from '#src/platform/vq_common';
import { Runes } from '../plants/Runes';

const counters = {
  [EAwardType.MEDICAL]: 'userMedicalBox',
  [EAwardType.PACKET]: 'userFirstAidKit',
  [EAwardType.SUNCARD]: 'userSunshineCard',
  [EAwardType.PERFECTSTART]: 'userSunlightStorageTank',
  [EAwardType.ADFREE]: 'userAdFreeCard',
  [EAwardType.perfectAdCard]: 'userPerfectStartCard',
  [EAwardType.lookRightCard]: 'userPveScoutCard',
} as const;

export type PropType = keyof typeof counters;

export const isProp = (type: number): type is PropType => type in counters;

/** Items that help in battle. */
export abstract class Props extends Runes {
  getPropNum(type: number): number {
    return isProp(type) ? this.getServerData()[counters[type]] : 0;
  }

  /** What is used up is told to the server. */
  addPropNum(type: number, amount: number): void {
    if (!amount || Number.isNaN(Number(amount))) return;
    if (isProp(type)) this.getServerData()[counters[type]] += amount;
    if (amount > 0) return;
    if (type === EAwardType.ADFREE) this.dailyUseAdCard -= amount;
    vq_common.serverdata.spendItem(type, -amount);
  }
}
