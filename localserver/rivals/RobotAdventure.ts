import { buffSheet } from '#content/battle/buffCards';
import { settingOf } from '#content/globalConfig';
import { robots } from '#content/modes/robots';
import { adventureRounds } from '#content/modes/rounds';
import { drawOffer } from '#src/battle/cards/drawOffer';
import { bonusesOf, giveBonuses } from '#src/battle/run/bonuses';
import { difficultyFor, formOf, robotSet, suitable } from '#src/battle/run/opponents/fitting';
import { robotLineup } from '#src/battle/run/opponents/robotLineup';
import type { Kinds } from '#src/battle/units/kinds';
import type { Lineup } from '#src/battle/units/records';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEINITYGNUM } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { TEAMTYPE } from '#src/enums/team';
import { randomList } from '#src/framework/data/random';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { costsOf, FULL_LIVES, goalOf, INCOME, isBlessed, isNewcomer, livesLost } from '#src/player/runs/adventureRules';
import type { AverageLevel, RobotRow } from '#src/tables/server/index';
import { type Customer, Shopper } from './Shopper';

const common = buffSheet.filter(({ cost, level }) => cost + level === 0);
const freeDraws = settingOf(GlobalSetting.freeDraws).globalNum!;

/** A row with its bonuses, as an opponent meets it. */
export interface Stand {
  row: Lineup;
  bonuses: RoundBonuses;
}

export interface Player extends Customer {
  finished: number;
  /** Decides how strong the player's rivals are; see `nextRung`. */
  rung?: number;
  /** If set, only robots of this mode are met, as their table rows number it. */
  mode?: number;
}

/** A whole adventure run, simulated without the game's screens: its shop, its lives, its fights against robots only. */
export class RobotAdventure extends Shopper {
  readonly results: RoundResult[] = [];
  /** The player's row and its bonuses as they went into the last fight. */
  stand: Stand = { row: [], bonuses: {} };

  constructor(
    readonly player: Player,
    seed: number,
    plants?: Kinds,
  ) {
    super(player, adventureRounds, seed, plants);
    this.lives = FULL_LIVES;
    this.openShop(GAMEINITYGNUM.nomal);
  }

  get wins(): number {
    return this.count(RoundResult.won);
  }
  get isOver(): boolean {
    return this.lives <= 0 || this.wins >= goalOf(this.player.finished);
  }

  /** How many rounds ended with this result. */
  protected count(result: RoundResult): number {
    return this.results.filter((one) => one === result).length;
  }

  /** Plays the fight of the round, and opens the shop of the next one. */
  fight(): RoundResult {
    const { battle } = this;
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    this.settle();
    this.sunshine = 0;
    this.stand = {
      row: battle.left.buyedPlants.map((unit) => unit?.getSaveData() ?? null),
      bonuses: bonusesOf(battle.left),
    };
    const { bonuses, row } = this.opponent();
    battle.right.setShopGhostAddData(0, 0);
    giveBonuses(battle.right, bonuses);
    battle.setRow(row, false);
    const result = this.fightOut();
    this.results.push(result);
    this.round++;
    this._takeLives(result);
    this.returnToShop(INCOME + battle.buffCards.getExtraGoldNum(result === RoundResult.won));
    this._chooseBlessing();
    return result;
  }

  /** Takes a random one of the blessings that every player has, if some are offered before this round. */
  private _chooseBlessing(): void {
    const { player, results } = this;
    if (!isBlessed(results.length + 1, player.finished)) return;
    const { buffCards } = this.battle;
    const [blessing] = drawOffer(common, buffCards, [], this.random);
    if (blessing) buffCards.addBuff(blessing.buffid);
  }

  /** A robot, chosen as the client chooses them. */
  protected opponent(): Stand {
    const stars = this.battle.getAlivePlants().map(({ star }) => star);
    const average = stars.reduce((sum, star) => sum + star, 0) / stars.length;
    const level = stars.length > 0 ? ((Math.floor(average) - 1) as AverageLevel) : null;
    return { row: robotLineup(randomList(this._robots(), this.random)!, level), bonuses: {} };
  }

  private _robots(): readonly RobotRow[] {
    const { player, results, wins: won } = this;
    const { finished: runs, mode } = player;
    const round = Math.min(results.length + 1, adventureRounds.length);
    const rows = robots.filter(({ itemType, match }) => itemType === round && match === robotSet(runs));
    if (mode !== undefined) return rows.filter((row) => row.mode === mode);
    const form = formOf(results);
    return suitable(rows, { ...form, difficulty: difficultyFor(form, won, runs), school: TEAMTYPE.NONE, runs });
  }

  private _takeLives(result: RoundResult): void {
    const { finished } = this.player;
    const row = adventureRounds[Math.min(this.results.length, adventureRounds.length) - 1]!;
    this.lives -= livesLost(result, costsOf(row, this.count(RoundResult.drawn), freeDraws), finished === 0);
    if (isNewcomer(finished) && this.lives <= 0) this.lives = FULL_LIVES;
  }
}
