import type { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import type { Steps } from '#src/battle/core/steps';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { gg } from '#src/framework/gg';
import { Progress } from './Progress';
import { topic } from './topic';

const LOOK_AGAIN = 0.05;
/** What the player has done in the shop of this round. */
const noDeeds = { refreshShopCount: 0, buyCount: 0, saleCount: 0, mergeCount: 0, buyPropCount: 0, scoutCount: 0 };

/** A round, from its shop into the fight and back, whoever plays it and with a screen or without. */
export const preparing = topic(['freeBuyNum', 'isPreparationDue', 'isResurgence', 'progress', 'savedYgRound'], {
  /** The player has done something in his shop. */
  begin(): void {
    this.progress = Progress.begun;
  },

  /**
   * The player goes into the fight. `over` when all that his row does before it is over, with the sunshine that he had
   * left; unless he keeps it, it is gone.
   */
  endPreparation(keepsSunshine: boolean, over: (leftover: number) => void): void {
    this.begin();
    this.battle.clock.run(close(this.battle), () => {
      const subNum = this.getJBNum();
      const formChannel = SUNCHANGE_CHANNEL.enterGame;
      if (subNum > 0 && !keepsSunshine)
        this.subJBNum({ subNum, changeNum: -subNum, skillTimeCostSunShine: false, formChannel });
      over(subNum);
    });
  },

  /**
   * The fight is over. All that follows from its result is settled and stored before anybody sees it: who closes the page
   * now goes on in the next preparation. Answers the lives that it has cost.
   */
  endRound(result: RoundResult): number {
    this.settRoundType(result);
    const isFloor = this._gamemode === GAMEMODE.forever;
    const lives = isFloor ? 0 : this.takeRoundLives(result);
    this.reportRound(result);
    if (!isFloor) this._openNextShop(result === RoundResult.won);
    gg.userMgr.saveGameData(false, false, true);
    if (isFloor) return lives;
    // What was kept until now is the row that has fought.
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

  /** That of a new round: what the player has done in the one before counts no more. */
  openShop(): void {
    const { buffCards, left } = this.battle;
    this.freeBuyNum = -1;
    // A life that was bought may let this round's number come again.
    this.savedYgRound = -1;
    this.skillFreeAddNum = -this.skillFreeNum;
    Object.assign(this, noDeeds);
    left.refreshShop();
    // The next choice is the new round's, also for a player who comes back later.
    if (buffCards.checkBuffCardValidGameMode()) gg.userMgr.isSelectBuffCard = false;
  },

  /** The row comes back from the fight. */
  backToShop(): void {
    const { battle } = this;
    this.clearTempPlant();
    battle.left.clearGT();
    battle.phase = Phase.prepare;
    this.isResurgence = false;
    this.keepRun();
  },

  /** The row hears that a preparation begins. */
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

/** Who still acts or grows does so in peace. The row is stored as it goes into the fight. */
function* close(battle: Battle): Steps {
  while (!battle.isAtRest) yield LOOK_AGAIN;
  // Where a server leads, the fight may have begun without it.
  if (battle.getIsOnFight()) return;
  // A blessing's free plants were so until now.
  for (const slot of battle.left.shopPlants) slot.isFree = false;
  battle.world.run.keepRun();
  battle.phase = Phase.none;
  yield battle.told({ eventTime: SkillTime.EndBeiZhan });
}
