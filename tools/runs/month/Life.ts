import type { Account } from '#localserver/accounts/Account';
import { type ActivityName, endOf } from '#localserver/activities/index';
import { dayAt, seasonAt, weekAt } from '#localserver/calendar';
import { Ecurrency } from '#src/enums/Ecurrency';
import { ProStuck } from '#src/enums/run';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRow } from '#src/player/plants/plantRows';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import type { PrefabModules } from '#src/start/packages/gameBundles';
import { PlayedGame } from '../PlayedGame';
import { playAdventure } from './adventure';
import { claims, mailed } from './claims';
import type { Habit } from './habits';
import { type Flow, Ledger } from './Ledger';
import { arena } from './modes/arena';
import { bosses } from './modes/bosses';
import { market } from './modes/market';
import { missions } from './modes/missions';
import { rooms } from './modes/rooms';
import { tower } from './modes/tower';
import { trial } from './modes/trial';
import { worldBoss } from './modes/worldBoss';
import { openSocket } from './openSocket';
import { Page } from './Page';
import { spending } from './spending';

/** A Monday. */
const BEGIN = new Date(2026, 4, 18).getTime();
/** Hours at which the player opens the game. */
const VISITS = [12.2, 20] as const;

/** Report of a player's day. */
export interface Day {
  day: number;
  level: number;
  trophies: number;
  division: number;
  floor: number;
  spirits: number;
  stars: number;
  /** Names of the new spirits. */
  met: string[];
  won: string[];
  /** Features that have opened, grouped by the moment at which they did. */
  opened: string[][];
  /** Windows that have opened by themselves. */
  windows: string[];
  flow: Flow;
  held: Record<string, number>;
}

export interface Month {
  name: string;
  days: Day[];
  refused: [what: string, times: number][];
  /** Where the game and its server differ in what the player owns, and after which step. */
  differences: string[];
  sources: [what: string, amount: number][];
  errors: string[];
  /** Rewards of passes, roads and activities of which more or less came than was earned. */
  lost: string[];
}

/** Whether a feature is open. For the ranked weeks their manager says so, since they follow the newcomers' contest. */
const isThere = (id: ProStuck): boolean =>
  id === ProStuck.MeleeRank ? MeleeRankActivityMgr.INST.isWeekOpen : gg.gameMgr.checkProUnlock(id).unLock;
const features = Object.values(ProStuck).filter((id): id is ProStuck => typeof id === 'number');

const levelsOf = ({ userCardMap }: Account): Map<number, number> =>
  new Map(
    Object.values(userCardMap).map((text) => {
      const { id, level } = JSON.parse(text) as PlantRecord;
      return [id, level];
    }),
  );

/** Level and spare copies of a plant's record. */
function copies(text: string | undefined): string {
  const { excessCardsNum, level } = JSON.parse(text ?? '{}');
  return `${level}+${excessCardsNum}`;
}

/** One player's month, alone on a server. */
export class Life {
  private readonly _ledger = new Ledger();
  private readonly _game: PlayedGame;
  private readonly _page: Page;
  private readonly _differences: string[] = [];
  private _known = new Set<string>();
  private _plants = new Map<number, number>();
  private _lastDifference = '';
  private _day!: Day;

  constructor(
    private readonly _habit: Habit,
    private readonly _seed: number,
    prefabs: PrefabModules,
  ) {
    this._game = new PlayedGame(_seed, 0, BEGIN + VISITS[0] * HOUR, openSocket);
    this._page = new Page(this._game, prefabs);
  }

  async live(days: number): Promise<Month> {
    const lived: Day[] = [];
    for (let day = 1; day <= days; day++) {
      this._day = {
        day,
        level: 0,
        trophies: 0,
        division: 0,
        floor: 0,
        spirits: 0,
        stars: 0,
        met: [],
        won: [],
        opened: [],
        windows: [],
        flow: { in: {}, out: {} },
        held: {},
      };
      for (const [visit, hour] of VISITS.entries()) {
        const runs = this._habit.runs(day, visit);
        if (runs > 0) await this._visit(BEGIN + (day - 1) * DAY + hour * HOUR, runs, visit);
      }
      this._close();
      lived.push(this._day);
    }
    const { earnings, refused, sources } = this._ledger;
    const errors = this._game.screen.errors.splice(0);
    await this._game.end();
    this._ledger.end();
    return {
      name: this._habit.name,
      days: lived,
      refused: [...refused],
      sources: [...sources],
      differences: this._differences,
      errors,
      lost: earnings.faults,
    };
  }

  private async _visit(at: number, runs: number, visit: number): Promise<void> {
    const isFirst = this._day.day === 1 && visit === 0;
    await this._open(isFirst, at);
    // The plants of a new account don't count as new ones.
    if (isFirst) this._plants = levelsOf(this._ledger.account!);
    await this._habit.buys?.(this._day.day, visit);
    await this._tidy();
    for (let run = 0; run < runs; run++) {
      const end = await playAdventure(this._page);
      if (!end) break;
      if (end.wins >= 10) this._day.won.push(`ten wins${end.floors > 0 ? ` and ${end.floors} floors` : ''}`);
      this._greeted(await this._page.lookAround());
      this._look('a run');
    }
    if (this._habit.modes && visit === VISITS.length - 1)
      await this._playModes(this._day.day * 10 + visit + this._seed);
    await this._tidy();
    this._greeted(await this._page.returnToLobby());
    if (visit === VISITS.length - 1) await this._stayOverMidnight();
    await this._page.until(gg.userMgr.uploadNow());
  }

  /**
   * Leaves the game open at the page of the passes until after midnight, then claims what the new day offers without a
   * new login.
   */
  private async _stayOverMidnight(): Promise<void> {
    const midnight = BEGIN + this._day.day * DAY;
    const room = this._isLastOfSeason ? () => this._playRoom(this._seed, midnight + 5000) : undefined;
    await this._page.sleepUntil(midnight - (room ? 30_000 : 5000), PanelConfigs.ValuableBookEntrance, room);
    this._greeted(await this._page.lookAround());
    this._look('midnight');
    await this._tidy();
  }

  private async _open(isFirst: boolean, at: number): Promise<void> {
    const later = at - this._game.screen.clock.now();
    this._greeted(await this._page.open(isFirst, later));
    this._look('the start');
  }

  private _greeted(windows: readonly string[]): void {
    this._day.windows.push(...windows);
  }

  /** Whether this is the last day of a week or an activity: the player then leaves some rewards unclaimed. */
  private get _forgets(): boolean {
    const { activities } = this._ledger.account!.secrets;
    const visitor = { account: this._ledger.account!, now: this._game.screen.clock.now() };
    const ends = (Object.keys(activities) as ActivityName[]).map((name) => endOf(visitor, name));
    return [weekAt(visitor.now).end, ...ends].includes(dayAt(visitor.now).end);
  }

  /** Whether the player is to be in a ranked room at midnight, when the season ends. */
  private get _isLastOfSeason(): boolean {
    const now = this._game.screen.clock.now();
    return this._habit.modes && seasonAt(now).end === dayAt(now).end;
  }

  private async _playRoom(seed: number, until?: number): Promise<void> {
    const { differing, rank } = await rooms(this._page, seed, until);
    const { day, won } = this._day;
    if (rank > 0 && rank <= 3) won.push(`rank ${rank} in a room`);
    if (until && rank === 0) this._differences.push(`day ${day}: no room over midnight`);
    if (differing.length > 0) this._differences.push(`day ${day}, other rows in a room: rounds ${differing}`);
    this._look('rooms');
  }

  /** Claims the rewards that wait, and spends them. */
  private async _tidy(): Promise<void> {
    const forgotten = this._forgets ? mailed : [];
    for (const [name, claim] of Object.entries(claims)) {
      if (forgotten.includes(name)) continue;
      await this._page.until(claim());
      this._look(name);
    }
    await this._page.openBoxes();
    for (const [name, spend] of Object.entries(spending)) {
      await this._page.until(spend());
      this._look(name);
    }
  }

  private async _playModes(seed: number): Promise<void> {
    const { won } = this._day;
    const page = this._page;
    const beaten = await page.until(bosses(seed));
    if (beaten > 0) won.push(`${beaten} bosses`);
    this._look('bosses');
    const floors = await page.until(tower(seed));
    if (floors > 0) won.push(`${floors} floors of the tower`);
    this._look('tower');
    const layers = await page.until(missions());
    if (layers > 0) won.push(`${layers} layers of expeditions`);
    this._look('missions');
    await page.until(market());
    this._look('market');
    await page.until(worldBoss(seed));
    this._look('world boss');
    if (await page.until(trial(seed))) won.push('a place in the tournament');
    this._look('trial');
    if (!this._isLastOfSeason) await this._playRoom(seed);
    if (await arena(page, seed)) won.push('a match in the arena');
    this._look('arena');
  }

  /** Notes features that have opened, and whether the game and its server differ in what the player owns. */
  private _look(after: string): void {
    const opened = features
      .filter(isThere)
      .map((id) => ProStuck[id]!)
      .filter((name) => !this._known.has(name));
    for (const name of opened) this._known.add(name);
    if (opened.length > 0) this._day.opened.push(opened);
    const difference = this._compare();
    if (difference !== this._lastDifference)
      this._differences.push(`day ${this._day.day}, after ${after}: ${difference}`);
    this._lastDifference = difference;
  }

  private _compare(): string {
    const { account } = this._ledger;
    const { userMgr } = gg;
    const record = userMgr.getServerData() as unknown as Record<string, unknown>;
    const own: Record<string, [unknown, unknown]> = {
      trophies: [userMgr.getCup(), account!.userCupNum],
      stamina: [userMgr.holding(Ecurrency.TL), account!.physicalStrengthData.userPhysicalStrength],
      level: [userMgr.getPlayerData().userRating, account!.userExpInfo.userRating],
    };
    for (const name of ['diamonds', 'goldCoin', 'userGoldSeed', 'arenaCoin', 'skinCoin'] as const)
      own[name] = [record[name], account![name]];
    for (const name of ['diamondsOneDrawTicket', 'diamondsTenDrawTicket', 'userRuneExp'] as const)
      own[name] = [record[name], account![name]];
    const plants = account!.userCardMap;
    for (const id of Object.keys({ ...plants, ...userMgr.getServerData().userCardMap }))
      own[`plant ${id}`] = [copies(userMgr.getServerData().userCardMap[id]), copies(plants[id])];
    return Object.entries(own)
      .filter(([, [game, server]]) => game !== server)
      .map(([name, [game, server]]) => `${name} ${game} / ${server}`)
      .join(', ');
  }

  private _close(): void {
    const { account } = this._ledger;
    const day = this._day;
    day.flow = this._ledger.close();
    const plants = levelsOf(account!);
    const stars = (of: ReadonlyMap<number, number>): number => [...of.values()].reduce((sum, level) => sum + level, 0);
    const met = [...plants.keys()].filter((id) => !this._plants.has(id));
    day.met = met.map((id) => plantRow(id)?.name ?? String(id));
    day.stars = stars(plants) - stars(this._plants) - met.length;
    this._plants = plants;
    const { secrets, userCupNum, userExpInfo } = account!;
    Object.assign(day, { level: userExpInfo.userRating, trophies: userCupNum, spirits: plants.size });
    day.floor = Math.max(secrets.tower.floors, secrets.tower.last);
    day.division = account!.pvpHighestSectionId;
    day.held = this._ledger.held;
  }
}
