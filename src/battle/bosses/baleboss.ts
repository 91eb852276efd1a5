import {
  type Aim,
  type Plan,
  type Plant,
  ROW_SIZE,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

const WIPE = 1;
/** Seconds from one unit that it swallows to the next. */
const PAUSE = 2;

/**
 * Swallows the front of a full row and grows by it, and strikes back after every few hits. It destroys any other row.
 */
export class baleboss extends challenger(['swallows', 'hurts', 'harm']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.SelfHunt];
  override size = 2;
  selfHuntNum = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    const { swallows, hurts, harm } = this.s;
    const foes = this.foes();
    if (skillTime === SkillTime.GameBegin)
      return foes.length < ROW_SIZE
        ? { targets: foes, subType: WIPE }
        : { targets: foes.slice(0, swallows), type: 'swallow' };
    if (this.isDie || ++this.selfHuntNum < hurts || foes.length === 0) return null;
    this.selfHuntNum = 0;
    return { targets: foes, harm };
  }

  override *perform({ targets, harm, type, subType }: Aim): Steps {
    if (type === 'swallow') {
      yield this.together(targets, (target) => this._swallow(target), PAUSE);
      yield this.battle.closeUp(!this.isLeft);
      return;
    }
    this.sound('game/baleskill');
    this.battle.stage.effect('huimieEff', null, { isLeft: !this.isLeft });
    yield this.playSkillSkeAni();
    if (subType === WIPE) yield this.wipe(targets, { tellsHurt: true });
    else yield this.together(targets, (target) => this.strike(target, harm));
  }

  private *_swallow(target: Plant): Steps {
    const { hp, att } = target.baseData;
    yield this.battle.stage.shot(target, this, { look: 'inhaleEff' });
    this.sound('fruit/gain');
    yield this.playFaGuangAni();
    yield* target.chuSi(null);
    yield this.gain(hp, att, 'buffData');
  }
}
