import { papayaRune } from '#src/battle/runes/growingRunes';
import { type Aim, KePlant, named, type Plan, type Plant, SkillTime, type Steps } from '#src/battle/units/kit';

const { GameBegin } = SkillTime;

/** A boss takes up as much room as three plants. */
const BEHIND_A_BOSS = 3;

/** Its ship fires at the enemy that stands as far back as itself and at those around it, and silences them. */
export class papaya extends named(KePlant, ['count', 'harm', 'rounds']) {
  override skillTime = [GameBegin];

  override plan(): Plan | null {
    if (this.isDie) return null;
    const { count, harm, rounds } = this.s;
    return { targets: this._around(count), harm, silenceRounds: rounds };
  }

  /** Returns the enemy that it faces and others around that one, in turn from behind and from ahead. */
  private _around(count: number): Plant[] {
    const foes = this.foes();
    const own = this.team().indexOf(this);
    const places: number[] = [];
    for (const [i] of foes.entries()) places.push(foes[i - 1]?.isBoss ? BEHIND_A_BOSS : (places[i - 1] ?? -1) + 1);
    const facing = places.findLastIndex((place) => place <= own);
    const behind = foes.slice(facing + 1);
    const ahead = foes.slice(0, facing).reverse();
    const targets = foes.slice(facing, facing + 1);
    while (targets.length < count && behind.length + ahead.length > 0) {
      const [first, second] = targets.length % 2 === 1 ? [behind, ahead] : [ahead, behind];
      targets.push((first.shift() ?? second.shift())!);
    }
    return targets;
  }

  override *perform({ targets, harm, silenceRounds }: Aim): Steps {
    yield this.playFaGuangAni();
    this.sound('fruit/ship');
    const land = (target: Plant): Steps<number> => {
      target.addSilence(silenceRounds, this);
      return this.strike(target, harm, { look: 'ldEff' });
    };
    yield this.shoot(targets, land, {
      pose: 'skill',
      delay: 0.43,
      gap: 0,
      seconds: 0.6,
      look: 'papayaShotEff',
      landing: 'fruit/silence',
      sound: null,
    });
    const begins = targets.filter((target) => target.isHaveSilence() && target.getSkillTime().includes(GameBegin));
    yield* this.ownRune(papayaRune)?.grow(begins.length) ?? [];
  }
}
