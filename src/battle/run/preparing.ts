import type { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import type { Steps } from '#src/battle/core/steps';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { gg } from '#src/framework/gg';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import { Progress } from './Progress';
import { topic } from './topic';

const LOOK_AGAIN = 0.05;
/** The counts of a round's shop as it opens: the player hasn't done anything in it yet. */
const noDeeds = { refreshShopCount: 0, buyCount: 0, saleCount: 0, mergeCount: 0, buyPropCount: 0, scoutCount: 0 };

const own = ['freeBuyNum', 'hadSunshineLeft', 'isPreparationDue', 'isResurgence', 'progress', 'savedYgRound'] as const;

/** A round, from its shop into the fight and back, whoever plays it and with a screen or without. */
export const preparing = topic(own, {
  /** Called when the player has done something in the shop. */
  begin(): void {
    this.progress = Progress.begun;
  },

  /**
   * Ends the preparation. `over` is called once the row has done all that it does before a fight. It gets the sunshine
   * that was left, which is lost unless `keepsSunshine` is set.
   */
  endPreparation(keepsSunshine: boolean, over: (leftover: number) => void): void {
    this.begin();
    this.battle.clock.run(close(this.battle), () => {
      const subNum = this.getJBNum();
      const formChannel = SUNCHANGE_CHANNEL.enterGame;
      if (subNum > 0 && !keepsSunshine) {
        this.hadSunshineLeft = true;
        this.subJBNum({ subNum, changeNum: -subNum, skillTimeCostSunShine: false, formChannel });
      }
      over(subNum);
    });
  },

  /**
   * Called when the fight is over. All that follows from its result is booked and stored before anybody sees it: a
   * player who closes the page now goes on in the next preparation. Returns the lives that the round has cost.
   */
  endRound(result: RoundResult): number {
    this.settRoundType(result);
    const isFloor = this._gamemode === GAMEMODE.forever;
    const lives = isFloor ? 0 : this.takeRoundLives(result);
    this.reportRound(result);
    if (this._gamemode === GAMEMODE.nomal) {
      // The notices of achievements wait until the player has seen the result.
      upper.tasks.holdTaskTips();
      did('roundOver', result === RoundResult.won, this.gettRoundSNum());
    }
    if (!isFloor) this._openNextShop(result === RoundResult.won);
    gg.userMgr.saveGameData(false, false, true);
    if (isFloor) return lives;
    // This still holds the row as it went into the fight.
    this.battle.settledRow = null;
    this.isPreparationDue = true;
    this.keepRun();
    return lives;
  },

  _openNextShop(isWon: boolean): void {
    const subNum = -this._income() - this.battle.buffCards.getExtraGoldNum(isWon);
    this.subJBNum({ subNum, skillTimeCostSunShine: false, formChannel: SUNCHANGE_CHANNEL.resetRoundSun });
    this.openShop();
  },

  /** Opens the shop of a new round. What the player has done in the one before no longer counts. */
  openShop(): void {
    const { buffCards, left } = this.battle;
    this.freeBuyNum = -1;
    // The world boss counts rounds by lives: if the player buys one, the new round may have the last one's number.
    this.savedYgRound = -1;
    this.hadSunshineLeft = false;
    this.skillFreeAddNum = -this.skillFreeNum;
    Object.assign(this, noDeeds);
    left.refreshShop();
    // A blessing may be chosen for the new round, also by a player who comes back later.
    if (buffCards.checkBuffCardValidGameMode()) gg.userMgr.isSelectBuffCard = false;
  },

  /** Brings the row back from the fight into the preparation. */
  backToShop(): void {
    const { battle } = this;
    this.clearTempPlant();
    battle.left.clearGT();
    battle.phase = Phase.prepare;
    this.isResurgence = false;
    this.keepRun();
  },

  /** Raises the event that begins a preparation, and calls `over` when all that it sets off is over. */
  beginPreparation(over?: () => void): void {
    this.battle.buffCards.useWaiting();
    this.battle.buffCards.checkZengYiGuanTou();
    const actionOverCb = (): void => {
      this.isPreparationDue = false;
      over?.();
    };
    this.battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan, actionOverCb });
  },
});

/** Waits until no unit acts or grows any more, and stores the row as it goes into the fight. */
function* close(battle: Battle): Steps {
  while (!battle.isAtRest) yield LOOK_AGAIN;
  // In matches between players the server may have begun the fight meanwhile.
  if (battle.getIsOnFight()) return;
  // Plants that a blessing has made free cost again after the preparation.
  for (const slot of battle.left.shopPlants) slot.isFree = false;
  battle.world.run.keepRun();
  battle.phase = Phase.none;
  yield battle.told({ eventTime: SkillTime.EndBeiZhan });
}
