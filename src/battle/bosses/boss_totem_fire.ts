import { BuffType } from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';
import type { boss_luobo } from './boss_luobo';
import { boss_totem } from './boss_totem';

/** Makes the blows of its boss stronger, and lets them splash. */
export class boss_totem_fire extends boss_totem {
  private _addAtt = 0;

  protected override arm(boss: boss_luobo): number {
    const { splash, att } = boss.s;
    boss.fireState = true;
    boss.playSkillSkeAni();
    const splashing = { time: -1, attOff: [splash], attNum: 1, maxAtt: -1 };
    boss.addSputteringBuff(TempSputteringType.plant, splashing, BuffType.Permanent);
    this._addAtt = att;
    return boss.gain(0, att, 'tempData', 'bossTotemFireEff');
  }
  protected override disarm(boss: boss_luobo): number {
    boss.fireState = false;
    boss.removeSputteringBuff(BuffType.Permanent);
    boss.addTempData(0, -this._addAtt);
    return this.battle.stage.labels(boss, 0, -this._addAtt);
  }
}
