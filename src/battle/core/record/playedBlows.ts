import type { Plant } from '#src/battle/units/Plant';
import { BuffType, FoodType } from '#src/enums/skill';
import type { Steps } from '../steps';
import type { FightAction } from './FightRecord';
import { ACTIONTYPE } from './FightServerState';
import { HitBook } from './HitBook';
import type { Playback } from './Playback';
import { FRAME, type Step } from './Step';

/** Plays all blows that follow one another, each a frame after the one before. */
export function* playBlows({ index, playback, turn }: Step): Steps<number> {
  let next = index;
  while (turn[next]?.type === ACTIONTYPE.NORMAL_ATTACK) next++;
  const actions = turn.slice(index, next);
  yield playback.battle.clock.all(actions.map((action, i) => playBlow(playback, action, i * FRAME)));
  return next;
}

function* playBlow(playback: Playback, action: FightAction, delay: number): Steps {
  yield delay;
  const { battle } = playback;
  const { critical = false, plantIndex = -1, sdNum, shieldNum, subType = 0, toPlantIndex = [] } = action;
  const attacker = battle.getAllPlants(!!action.plantIsLeft)[plantIndex];
  const row = battle.getAllPlants(!!action.toPlantIsLeft);
  const [struck, ...linked] = toPlantIndex.flatMap((place) => row[place] ?? []);
  if (!attacker || !struck) return;
  useUp(attacker, critical, subType);
  if (subType === SOUL_LINK) {
    battle.stage.sound('game1v1/lhlj');
    struck._removeTempStepSputteringBuff(FoodType.guantou_lhlj, 0);
  }
  struck._currentAttCritical = critical;
  const book = new HitBook();
  for (const place of toPlantIndex)
    if (row[place]) book.write(row[place], { hp: sdNum?.[place] ?? 0, shield: shieldNum?.[place] ?? 0 });
  attacker.book = book;
  yield* playback.takeBlow(struck, attacker);
  yield battle.clock.all(linked.map((unit) => playback.takeShare(unit, attacker, book.read(unit)!)));
  attacker.book = null;
}

/** The `subType` of a blow that team-mates share. */
export const SOUL_LINK = 1;

/** Removes states that last for one blow. A silenced attacker loses them without any use. */
function useUp(attacker: Plant, isCritical: boolean, subType: number): void {
  const isSilenced = attacker.isHaveSilence();
  if (isCritical || isSilenced) attacker._removeBuffState(FoodType.criticalHit, BuffType.Temp);
  if (!isSilenced) return;
  attacker._removeBuffState(FoodType.KuWei, BuffType.Temp);
  if (subType !== SOUL_LINK) attacker._removeBuffState(FoodType.suckBlood, BuffType.Temp);
}
