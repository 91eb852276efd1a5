import { setTimeout as wait } from 'node:timers/promises';
import { rankedRounds } from '#content/modes/rounds';
import type { Cards } from '#localserver/rivals/collection';
import { ProStuck } from '#src/enums/run';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { TalentMgr } from '#src/features/modes/rooms/TalentMgr';
import { SECOND } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { type GivenRow, RoomCode, type RoomRank } from '#src/network/messages/rooms';
import { askRoom, UNHEARD } from '#src/network/requests/askRoom';
import { EditorTeamNum } from '#src/player/teams/EditorTeamNum';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import type { Page } from '../Page';
import { RowShop } from './RowShop';
import { isOpen, ownCards, pay } from './stamina';

const TOP = 3;
/** Talents to choose from for a player without the season's pass. */
const WITHOUT_PASS = 2;
/** Real milliseconds that the server gets to compute fights before the game's clock goes on. */
const MOMENT_MS = 8;

async function chooseTalent(): Promise<void> {
  const { Inst: talents } = TalentMgr;
  if (talents.offer.length === 0) await talents.refreshTalent(false);
  const offer = talents.offer.slice(0, WITHOUT_PASS);
  const talent = offer.find((id) => !talents.checkGenreTalent(id)) ?? offer[0];
  if (talent) await talents.chooseArenaTalent(talent);
}

/** The team of the plants that the season lends. */
function lentCards(): Cards {
  const { Inst: mgr } = PVPMgr;
  const levelOf = (id: number): number => {
    const own = gg.userMgr.getOwnPlant(id);
    return mgr.editor_isTryPlant(id, own) ? mgr.editor_getTryUseStarLevel() + 1 : (own?.level ?? 1);
  };
  return new Map(gg.userMgr.getTeamData(EditorTeamNum.TeamTryUse).map((id) => [id, levelOf(id)]));
}

const unitsOf = (row: GivenRow): string => row.map((unit) => unit && `${unit.id}*${unit.star ?? 1}`).join();

/** How a room ended for the player. */
interface RoomEnd {
  /** The player's final rank; 0 if there is none. */
  rank: number;
  /** Rounds in which the server and the player's page had different rows. */
  differing: number[];
}

/**
 * Plays a ranked room to its end. With `until`, the player uses the plants that the season lends, stays in the second
 * preparation until then, and reloads the page before the third.
 */
export async function rooms(page: Page, seed: number, until = 0): Promise<RoomEnd> {
  const { Inst: mgr } = PVPMgr;
  const end: RoomEnd = { rank: 0, differing: [] };
  if (!isOpen(ProStuck.PVP) || !(await page.until(mgr.requestPVPHomePage())) || !pay(ProStuck.PVP)) return end;
  await page.until(chooseTalent());
  const room = await page.until(mgr.requestMatch(() => true));
  if (!room) return end;
  const roomId = room.roomid;
  const { clock } = page.game.screen;
  const open = (): RowShop => new RowShop(rankedRounds, seed, mgr.userRoundInfo, until ? lentCards() : ownCards());
  let shop = open();
  const hasFought = async (roundId: number): Promise<boolean> => {
    const { error } = await page.until(askRoom('room/getMatchUserInfoV1', { roomId, roundId }));
    return error !== RoomCode.notYet && error !== UNHEARD;
  };
  while (await page.until(mgr.look())) {
    const own = mgr.myPVPData!;
    if (mgr.isGameOver) break;
    const { currentRoundId: round, sunshine } = own;
    if (mgr.pvpFinishPrepareTime === null || (round === 2 && clock.now() < until)) {
      clock.sleep(SECOND);
      await wait(MOMENT_MS);
      continue;
    }
    const compare = (row: GivenRow): void => {
      if (unitsOf(mgr.userRoundInfo) !== unitsOf(row)) end.differing.push(round);
    };
    if (round === 3 && until) {
      await page.until(mgr.requestPVPHomePage());
      shop.battle.destroy();
      shop = open();
      compare(shop.row);
    }
    const standing = { roomId, ...shop.prepare(round, sunshine) };
    await page.until(askRoom('room/refreshShop', { ...standing, sunshine: 0 }));
    await page.until(mgr.look());
    compare(standing.battleRoundList);
    await page.until(askRoom('room/endPrepare', standing));
    while (!(await hasFought(round))) await wait(MOMENT_MS);
    await page.until(askRoom('room/syncBattleResultV1', { roomId }));
  }
  shop.battle.destroy();
  end.rank = await rankIn(page, roomId);
  return end;
}

async function rankIn(page: Page, roomId: string): Promise<number> {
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
