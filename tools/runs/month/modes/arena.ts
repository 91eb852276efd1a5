import { setTimeout as wait } from 'node:timers/promises';
import { arenaRounds } from '#content/modes/rounds';
import { ArenaTalent } from '#src/battle/talents/arena/ArenaTalent';
import { arenaSaveOf, arenaTalent } from '#src/battle/talents/arenaSaves';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { prepare1v1Mgr } from '#src/features/modes/arena/home/prepare1v1Mgr';
import { Battle1v1Mgr } from '#src/features/modes/arena/match/Battle1v1Mgr';
import { type Found, Search } from '#src/features/modes/arena/search/Search';
import { SECOND } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { isRunning, PeakFinalsState } from '#src/network/messages/matches';
import { BattleData } from '#src/network/proto/messages';
import { ReqSoloArenaEndPrepareC2S } from '#src/network/proto/ProtoSoloArena';
import { askRoom } from '#src/network/requests/askRoom';
import { NetMgr } from '#src/network/socket/NetMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import type { Page } from '../Page';
import { RowShop } from './RowShop';
import { isOpen, pay } from './stamina';

/** Sunshine while the row is built: at first, and in each later round. */
const [FIRST, LATER] = [20, 10];
/** Real milliseconds that the socket gets for its replies before the game's clock goes on. */
const MOMENT_MS = 8;

async function heard<T>(page: Page, work: Promise<T>): Promise<T> {
  let isDone = false;
  const end = (): void => {
    isDone = true;
  };
  work.then(end, end);
  while (!isDone) {
    await wait(MOMENT_MS);
    await page.game.pass(0.1);
  }
  return work;
}

/** Builds the row that the player brings into the arena, round by round. */
async function buildRow(seed: number): Promise<void> {
  const { INST: home } = prepare1v1Mgr;
  if (!(await home.getPrepareTeams()) || home.hasTeam(1)) return;
  const shop = new RowShop(arenaRounds, seed);
  const rounds = home.getPrepareMaxRound();
  let built = shop.prepare(1, FIRST);
  for (let round = 2; round <= rounds; round++) built = shop.prepare(round, LATER);
  shop.battle.destroy();
  await askRoom('soloArena/syncTeamLineupV1', { teamId: 1, lineup: built.battleRoundList, otherData: built.otherData });
}

/** Plays a match in the arena to its end, and returns whether the player has won. */
export async function arena(page: Page, seed: number): Promise<boolean> {
  const { INST: home } = prepare1v1Mgr;
  const { Inst: match } = Battle1v1Mgr;
  if (!isOpen(ProStuck.BattleSolo) || !(await page.until(home.requestGameHomePageAndCfg()))) return false;
  if (!pay(ProStuck.BattleSolo)) return false;
  await page.until(buildRow(seed));
  await heard(page, new Promise<Found>((found) => new Search(1, found).begin()));
  while (isRunning(await heard(page, match.look()))) {
    const { preparation } = match;
    if (match.battleState === PeakFinalsState.battle) match.leaveFight();
    else if (preparation) {
      const { offers, round, row, sunshine } = preparation;
      const shop = new RowShop(arenaRounds, seed + round, row);
      const talent = offers[0] && { ...offers[0], round: round - 1, param: null, luncher: false };
      const battleLineup = JSON.stringify(shop.prepare(round, sunshine, arenaTalent(talent ?? null)).battleRoundList);
      const { talent: picked } = shop.battle.left;
      const talentData = picked instanceof ArenaTalent ? JSON.stringify(arenaSaveOf(picked)) : '';
      shop.battle.destroy();
      const battleData = new BattleData({ battleLineup, sunshine: 0, talentData });
      NetMgr.instance.send(Object.assign(new ReqSoloArenaEndPrepareC2S(), { battleData }));
    }
    page.game.screen.clock.sleep(SECOND);
    await wait(MOMENT_MS);
  }
  const battleId = match.preparation?.id || match.fightData?.id || undefined;
  const { reply } = await page.until(askRoom('soloArena/settlementV1', { battleId }));
  gg.userMgr.clearGameData(GAMEMODE.battle1v1);
  match.resetData();
  if (!reply) return false;
  gg.userMgr.getServerData().soloWinNum = reply.soloWinNum;
  const isWon = reply.battleResult === 1;
  did('arenaOver', isWon);
  ViewMgr.Inst.getRewardWin(reply.rewards, 'arena');
  return isWon;
}
