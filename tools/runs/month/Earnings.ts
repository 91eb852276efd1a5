import { plants } from '#content/battle/plants';
import { runeConfig } from '#content/battle/runes';
import { pvpChooseGiftConfig } from '#content/modes/rankedRooms';
import { towerPassConfig, towerPassTaskConfig } from '#content/modes/tower/pass';
import type { Account } from '#localserver/accounts/Account';
import { CONSOLATION } from '#localserver/accounts/doubles';
import { progressOf, type TowerRecord } from '#localserver/accounts/tower';
import { heroes } from '#localserver/activities/heroes';
import { GOLD_FOR_CRYSTAL, selfSelects } from '#localserver/activities/leftovers';
import { newYear } from '#localserver/activities/newYear';
import { recharge } from '#localserver/activities/recharge';
import { slots } from '#localserver/activities/slots';
import { week } from '#localserver/activities/week';
import { type DividedMode, divided } from '#localserver/standings/modes';
import { type PassName, passes } from '#localserver/standings/passes';
import type { Standing } from '#localserver/standings/Standing';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { readChoice } from '#src/tables/rows/plantChoice';
import type { TowerTaskRow } from '#src/tables/server/index';

const { battleProps, card, emote, mapSkin, props, rune, runeChoose, talent } = ERewardTypes;
const TASK_BADGES = towerPassTaskConfig[0]!.reward[0]!.rewardNum;
const BADGES = towerPassConfig[0]!.energy;

/**
 * Rewards that are worth the same count as one kind: a plant and the item for which it is chosen, a talent and the
 * coins that replace it.
 */
function worthOf({ detailRewardType: id, rewardNum, rewardType }: ServerReward): [kind: string, amount: number] {
  const item = (which: EAwardType, amount: number): [string, number] => [`item ${which}`, amount];
  const plant =
    readChoice(rewardType, id)?.rarity ??
    (rewardType === card ? plants.find((one) => one.id === id)!.quality : undefined) ??
    (rewardType === props && selfSelects.includes(id) ? (selfSelects.indexOf(id) % 3) + 1 : undefined);
  if (plant) return [`plant of quality ${plant}`, rewardNum];
  if ([talent, emote, battleProps].includes(rewardType)) return item(EAwardType.pvpGold, CONSOLATION);
  if (rewardType === runeChoose) return [`rune of quality ${id}`, rewardNum];
  if (rewardType === rune) return [`rune of quality ${runeConfig.find((one) => one.id === id)!.quality}`, rewardNum];
  if (rewardType !== props) return [`${ERewardTypes[rewardType]} ${id}`, rewardNum];
  return id === EAwardType.ancientCrystal ? item(EAwardType.GOLD, rewardNum * GOLD_FOR_CRYSTAL) : item(id, rewardNum);
}

type Worth = Map<string, number>;

function add(side: Worth, rewards: readonly (ServerReward | null)[]): void {
  for (const reward of rewards) {
    // A player gets each battle ground only once, however often it is earned.
    if (!reward || reward.rewardType === mapSkin) continue;
    const [kind, amount] = worthOf(reward);
    side.set(kind, (side.get(kind) ?? 0) + amount);
  }
}

function doneTasks(tower: TowerRecord): number {
  const progress = progressOf(tower);
  const isDone = (row: TowerTaskRow): boolean => (progress[row.taskId] ?? 0) >= row.taskCondition;
  return towerPassTaskConfig.filter((row) => isDone(row) && !tower.taken.includes(row.taskId)).length;
}

/** Activities whose unclaimed rewards come by mail. Rewards that were claimed in time aren't compared. */
const activities = { heroes, newYear, recharge, slots, week };
type Left = (account: Account, record: object) => ReturnType<(typeof heroes)['left']>;

/** What a player has earned in passes, on roads of scores and in activities, by their tables, and what has come of it. */
export class Earnings {
  private readonly _due: Worth = new Map();
  private readonly _got: Worth = new Map();
  /** The account at the last `see`. */
  private _last: Account | null = null;

  /** Passes, roads and activities that have ended since the last call owe the player all that was reached in them. */
  see(account: Account): void {
    const last = this._last;
    this._last = account;
    if (!last) return;
    const { secrets: now } = account;
    const { secrets: then } = last;
    for (const name of Object.keys(then.passes) as PassName[])
      if (now.passes[name]!.season !== then.passes[name]!.season) this._endPass(last, name);
    for (const mode of Object.keys(then.standings) as DividedMode[])
      if (now.standings[mode]!.season !== then.standings[mode]!.season) this._endRoad(mode, then.standings[mode]!);
    for (const [name, { left }] of Object.entries(activities)) {
      const round = then.activities[name as keyof typeof activities];
      if (round && now.activities[name as keyof typeof activities]?.number !== round.number)
        add(this._due, (left as Left)(last, round.record).map(toServerReward));
    }
  }

  private _endPass({ secrets }: Account, name: PassName): void {
    const { level, paid, points } = secrets.passes[name]!;
    const badges = name === 'tower' ? points + doneTasks(secrets.tower) * TASK_BADGES : 0;
    const reached = level + Math.floor(badges / BADGES);
    for (const { freeRewardInfo, level: needed, payRewardInfo } of passes[name].steps)
      if (needed <= reached) add(this._due, [freeRewardInfo, paid > 0 ? payRewardInfo : null]);
  }

  private _endRoad(mode: DividedMode, { best, played }: Standing): void {
    if (best + played === 0) return;
    for (const { levelaward, rewards } of divided[mode].steps) if (levelaward <= best) add(this._due, rewards);
    if (mode !== 'rooms') return;
    const boxes = pvpChooseGiftConfig.filter(({ condition }) => condition <= played);
    const plantOf = new Map(boxes.map(({ position, rewardCardId }) => [position, rewardCardId]));
    add(
      this._due,
      [...plantOf.values()].map((plant) => ({ rewardType: card, detailRewardType: plant, rewardNum: 1 })),
    );
  }

  /** Adds rewards that were claimed from a pass or a road, or came in a letter about unclaimed ones. */
  take(rewards: readonly ServerReward[] = []): void {
    add(this._got, rewards);
  }

  /**
   * Lists rewards that have come too seldom or too often. Of passes and roads that still run, only what was claimed is
   * due.
   */
  get faults(): string[] {
    const due = new Map(this._due);
    const { passes: own = {}, standings = {} } = this._last?.secrets ?? {};
    for (const [name, { free, pay }] of Object.entries(own))
      for (const { freeRewardInfo, id, payRewardInfo } of passes[name as PassName].steps)
        add(due, [free.claimed.includes(id) ? freeRewardInfo : null, pay.claimed.includes(id) ? payRewardInfo : null]);
    for (const [mode, { steps }] of Object.entries(standings))
      for (const { level, rewards } of divided[mode as DividedMode].steps) if (level in steps) add(due, rewards);
    return [...new Set([...due.keys(), ...this._got.keys()])].flatMap((kind) => {
      const [earned, came] = [due.get(kind) ?? 0, this._got.get(kind) ?? 0];
      return earned === came ? [] : [`${kind}: ${earned} earned, ${came} came`];
    });
  }

  /** How many kinds of rewards were due: if none were, a lack of faults proves nothing. */
  get kinds(): number {
    return this._due.size;
  }
}
