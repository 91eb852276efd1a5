import { type Component, tween } from '#engine';
import type { EAwardType } from '#src/enums/EAwardType';
import { type DrawReward, DrawRewardType } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { CANT_PAY_DRAW } from '#src/network/messages/requests/card';
import { DrawCardRequest } from '#src/network/requests/drawCards';
import { type Box, dropBox, waitingBoxes } from './waitingBoxes';

/** What came out of boxes, in the order in which they were opened. */
export interface OpenedBoxes {
  boxes: Box[];
  cards: DrawReward[];
  /** The kind of each single box. */
  kinds: EAwardType[];
}

/** The cards that a request has drawn, or the code of the error with which it failed. */
type Drawn = readonly DrawReward[] | number;

/** Seconds between two boxes. */
const PAUSE = 0.05;
/** Seconds until the popup no longer waits for an answer: none comes once the player has been asked to leave the game. */
const PATIENCE = 15;

/** What a popup that closes too early leaves to the next one. */
class LastDraw {
  /** The request under way: the next popup waits for it, or it would open the same box again. */
  cards: Promise<Drawn> | null = null;
  /** Boxes that are open, and whose cards the player hasn't seen yet. */
  unseen: { box: Box; cards: readonly DrawReward[] }[] = [];
}

/**
 * Opens the waiting boxes, one after the other. What can't be opened now stays for the next popup. `done` runs once,
 * unless the popup goes first; what was drawn by then is the player's all the same, and the next popup shows it.
 */
export async function openBoxes(popup: Component, done: (opened: OpenedBoxes) => void): Promise<void> {
  const opened: OpenedBoxes = { boxes: [], cards: [], kinds: [] };
  const last = single(LastDraw);
  if (last.cards) await inTime(popup, last.cards);
  for (const box of last.cards ? [] : waitingBoxes()) {
    const pool = gg.gameMgr.allConfigData.drawCardConfig.find(({ cost }) => cost?.[0] === box.type);
    if (!pool) {
      console.error('没有抽奖ID', box);
      continue;
    }
    if (last.unseen.length > 0) await pass(popup, PAUSE);
    if (!popup.isValid) return;
    last.cards = draw(box, pool.id).finally(() => {
      last.cards = null;
    });
    const cards = await inTime(popup, last.cards);
    if (!popup.isValid) return;
    if (typeof cards === 'number') {
      // Without the network the next boxes can't be opened, either.
      if (cards === ResCode.SERVER_ERROR) break;
      continue;
    }
    gg.eventManager.emit('showOpenBoxData', { type: box.type, arr: [...cards] });
  }
  if (!popup.isValid) return;
  for (const { box, cards } of last.unseen.splice(0)) {
    opened.boxes.push(box);
    opened.cards.push(...cards);
    opened.kinds.push(...Array<EAwardType>(box.num).fill(box.type));
  }
  done(opened);
}

/** Waits in real time: the popup may lie over a paused fight, which only goes on when the popup closes. */
const pass = (popup: Component, seconds: number): Promise<void> =>
  new Promise((resolve) => tween(popup).delay(seconds).call(resolve).inRealTime().start());

const inTime = (popup: Component, drawn: Promise<Drawn>): Promise<Drawn> =>
  Promise.race([drawn, pass(popup, PATIENCE).then(() => ResCode.SERVER_ERROR)]);

async function draw(box: Box, cardPoolId: number): Promise<Drawn> {
  const answer = await new Promise<Drawn>((resolve) =>
    DrawCardRequest.getInstance().reqGetRewards(
      { cardPoolId, drawCardNum: box.num },
      ({ drawCardResult }) => resolve(drawCardResult),
      ({ error }) => resolve(error),
    ),
  );
  if (typeof answer === 'number') {
    // There are fewer boxes than the game knows of: one was opened, but its answer never came.
    if (answer === CANT_PAY_DRAW) dropBox(box, box.num - 1);
    return answer;
  }
  dropBox(box);
  single(LastDraw).unseen.push({ box, cards: answer });
  for (const { rewardType, rewardDetailType, rewardNum } of answer) {
    if (rewardType === DrawRewardType.plant) gg.userMgr.addPlantCards(rewardDetailType, rewardNum);
  }
  return answer;
}
