import type { Component } from '#engine';
import { type DrawReward, DrawRewardType } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { type AwardItem, EAwardType } from '#src/framework/names/EAwardType';
import { DrawCardRequest } from '#src/network/requests/drawCards';

/** What came out of boxes, in the order in which they were opened. */
export interface OpenedBoxes {
  boxes: AwardItem[];
  cards: DrawReward[];
  /** The kind of each single box. */
  kinds: EAwardType[];
}

/** Seconds between two boxes. */
const PAUSE = 0.05;

const boxKinds: readonly EAwardType[] = [EAwardType.BOX1, EAwardType.BOX2, EAwardType.BOX3, EAwardType.BOX4];

export const isBox = ({ type }: AwardItem): boolean => boxKinds.includes(type);

/** Boxes that the player holds but that aren't open yet. They outlive the popup that was to open them. */
const waiting = new Set<AwardItem>();
/** Boxes whose answer is on its way. */
const asked = new Set<AwardItem>();

export function keepBoxes(items: readonly AwardItem[]): void {
  for (const item of items) if (isBox(item)) waiting.add(item);
}

/**
 * Opens the waiting boxes, one after the other. What can't be opened now stays for the next popup. `done` runs once,
 * unless the popup goes first; what was drawn by then is the player's all the same.
 */
export async function openBoxes(popup: Component, done: (opened: OpenedBoxes) => void): Promise<void> {
  const opened: OpenedBoxes = { boxes: [], cards: [], kinds: [] };
  for (const box of [...waiting].filter((item) => !asked.has(item))) {
    const pool = gg.gameMgr.allConfigData.drawCardConfig.find(({ cost }) => cost?.[0] === box.type);
    if (!pool) {
      console.error('没有抽奖ID', box);
      continue;
    }
    if (opened.boxes.length > 0) await new Promise<void>((resolve) => popup.scheduleOnce(() => resolve(), PAUSE));
    const cards = await draw(box, pool.id);
    if (!popup.isValid) return;
    // The next ones would fare no better.
    if (!cards) break;
    opened.boxes.push(box);
    opened.cards.push(...cards);
    opened.kinds.push(...Array<EAwardType>(box.num).fill(box.type));
    gg.eventManager.emit('showOpenBoxData', { type: box.type, arr: [...cards] });
  }
  done(opened);
}

/** Null when the server didn't open it. */
async function draw(box: AwardItem, cardPoolId: number): Promise<readonly DrawReward[] | null> {
  asked.add(box);
  const cards = await new Promise<readonly DrawReward[] | null>((resolve) =>
    DrawCardRequest.getInstance().reqGetRewards(
      { cardPoolId, drawCardNum: box.num },
      ({ drawCardResult }) => resolve(drawCardResult),
      () => resolve(null),
    ),
  );
  asked.delete(box);
  if (!cards) return null;
  waiting.delete(box);
  for (const { rewardType, rewardDetailType, rewardNum } of cards) {
    if (rewardType === DrawRewardType.plant) gg.userMgr.addPlantCards(rewardDetailType, rewardNum);
  }
  return cards;
}
