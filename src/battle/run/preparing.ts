import type { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import type { Steps } from '#src/battle/core/steps';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { gg } from '#src/framework/gg';
import { topic } from './topic';

const LOOK_AGAIN = 0.05;

/** A round, from its shop into the fight and back, whoever plays it and with a screen or without. */
export const preparing = topic({
  /**
   * The player goes into the fight. `over` when all that his row does before it is over, with the sunshine that he had
   * left; unless he keeps it, it is gone.
   */
  endPreparation(keepsSunshine: boolean, over: (leftover: number) => void): void {
    this.battle.clock.run(close(this.battle), () => {
      const subNum = this.getJBNum();
      const formChannel = SUNCHANGE_CHANNEL.enterGame;
      if (subNum > 0 && !keepsSunshine)
        this.subJBNum({ subNum, changeNum: -subNum, skillTimeCostSunShine: false, formChannel });
      over(subNum);
    });
  },

  /** The fight is over: the next round's sunshine and shop. From here on a run that is taken up again goes on there. */
  openNextShop(income: number, isWon: boolean): void {
    const { buffCards, left } = this.battle;
    const formChannel = SUNCHANGE_CHANNEL.resetRoundSun;
    this.subJBNum({ subNum: -income - buffCards.getExtraGoldNum(isWon), skillTimeCostSunShine: false, formChannel });
    this.freeBuyNum = -1;
    left.refreshShop();
    // The next choice is the new round's, also for a player who comes back later.
    if (buffCards.checkBuffCardValidGameMode()) gg.userMgr.isSelectBuffCard = false;
    gg.userMgr.saveGameData(false, false, true, false);
  },

  /** The row comes back from the fight. */
  backToShop(): void {
    const { battle } = this;
    this.clearTempPlant();
    battle.left.clearGT();
    battle.phase = Phase.prepare;
    this.isResurgence = false;
    this.skillFreeAddNum = -this.skillFreeNum;
    gg.userMgr.saveGameData(false, false);
    battle.buffCards.checkZengYiGuanTou();
  },

  /** The row hears that a preparation begins. */
  beginPreparation(over?: () => void): void {
    this.battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan, actionOverCb: over });
  },
});

/** Who is still growing does so in peace. The row is stored as it goes into the fight. */
function* close(battle: Battle): Steps {
  while (battle.getAlivePlants().some((unit) => unit.isLevelUp)) yield LOOK_AGAIN;
  gg.userMgr.saveGameData(false, true);
  battle.phase = Phase.none;
  yield battle.told({ eventTime: SkillTime.EndBeiZhan });
}
