import { setTimeout as wait } from 'node:timers/promises';
import { rankedRounds } from '#content/modes/rounds';
import { ProStuck } from '#src/enums/run';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { TalentMgr } from '#src/features/modes/rooms/TalentMgr';
import { gg } from '#src/framework/gg';
import { RoomCode, type RoomRank } from '#src/network/messages/rooms';
import { askRoom, UNHEARD } from '#src/network/requests/askRoom';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import type { Page } from '../Page';
import { RowShop } from './RowShop';
import { isOpen, pay } from './stamina';

const TOP = 3;
/** Talents that he may choose from. */
const WITHOUT_PASS = 2;
/** Fights are computed in real time. */
const MOMENT_MS = 8;
const SECOND = 1000;

async function chooseTalent(): Promise<void> {
  const { Inst: talents } = TalentMgr;
  if (talents.offer.length === 0) await talents.refreshTalent(false);
  const offer = talents.offer.slice(0, WITHOUT_PASS);
  const talent = offer.find((id) => !talents.checkGenreTalent(id)) ?? offer[0];
  if (talent) await talents.chooseArenaTalent(talent);
}

/** A ranked room, to its end. Answers his rank; 0 for none. */
export async function rooms(page: Page, seed: number): Promise<number> {
  const { Inst: mgr } = PVPMgr;
  if (!isOpen(ProStuck.PVP) || !(await page.until(mgr.requestPVPHomePage())) || !pay(ProStuck.PVP)) return 0;
  await page.until(chooseTalent());
  const room = await page.until(mgr.requestMatch(() => true));
  if (!room) return 0;
  const roomId = room.roomid;
  const shop = new RowShop(rankedRounds, seed);
  const hasFought = async (roundId: number): Promise<boolean> => {
    const { error } = await page.until(askRoom('room/getMatchUserInfoV1', { roomId, roundId }));
    return error !== RoomCode.notYet && error !== UNHEARD;
  };
  while (await page.until(mgr.look())) {
    const own = mgr.myPVPData!;
    if (mgr.isGameOver) break;
    if (mgr.pvpFinishPrepareTime === null) {
      page.game.screen.clock.sleep(SECOND);
      await wait(MOMENT_MS);
      continue;
    }
    await page.until(askRoom('room/endPrepare', { roomId, ...shop.prepare(own.currentRoundId, own.sunshine) }));
    while (!(await hasFought(own.currentRoundId))) await wait(MOMENT_MS);
    await page.until(askRoom('room/syncBattleResultV1', { roomId }));
  }
  shop.battle.destroy();
  return end(page, roomId);
}

async function end(page: Page, roomId: string): Promise<number> {
  const { Inst: mgr } = PVPMgr;
  for (;;) {
    const { error, reply } = await page.until(askRoom('room/getRoomRankV1', { roomId }));
    const text = reply?.rankData?.[mgr.ownKey];
    if (text) {
      const { rankId, rewardInfoBeans } = JSON.parse(text) as RoomRank;
      for (const kind of rankId <= TOP ? [1, 2, 3, 4] : [1, 2, 3]) gg.userMgr.addPvpCompleteNum(kind);
      did('roomOver', rankId, []);
      if (rewardInfoBeans.length > 0) ViewMgr.Inst.getRewardWin(rewardInfoBeans, 'rooms');
      mgr.resetData();
      return rankId;
    }
    if (error === RoomCode.closed) return 0;
    page.game.screen.clock.sleep(SECOND);
    await wait(MOMENT_MS);
  }
}
