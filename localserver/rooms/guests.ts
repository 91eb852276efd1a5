import { cardConfig } from '#content/battle/plantSheets';
import { settingOf } from '#content/globalConfig';
import { lentSchools } from '#content/modes/rankedRooms';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { PassState } from '#src/network/messages/passes';
import { deployment } from '#src/platform/records/deployment';
import { plantsOf } from '../accounts/plants';
import { seasonAt } from '../calendar';
import { climberOf, type Visitor } from '../ladders/index';
import type { Rival } from '../ladders/Ladder';
import { type DividedMode, divided } from '../standings/modes';
import { passOf } from '../standings/passes';
import { standingOf } from '../standings/Standing';
import type { Guest } from './Room';

/** A rival who plays in the player's place has cards of the average level of this many of the player's best plants. */
const BEST = 15;

function cardLevelOf(account: Visitor['account']): number {
  const levels = plantsOf(account)
    .map(({ level }) => level)
    .sort((a, b) => b - a)
    .slice(0, BEST);
  return Math.max(1, Math.round(levels.reduce((sum, level) => sum + level, 0) / BEST));
}

/** The player as a guest of a room. */
export function guestOf(visitor: Visitor, mode: DividedMode, talent: number): Guest {
  const { account, player } = visitor;
  const { avatar, headBox, id, name, score } = climberOf(visitor, standingOf(visitor, mode).score);
  return {
    id,
    name,
    avatar: String(avatar),
    headBox,
    score,
    player,
    talent,
    pass: passOf(account, divided[mode].pass).paid,
    cardLevel: cardLevelOf(account),
  };
}

/** A rival of a ladder as a guest of a room. */
export const rivalGuest = ({ avatar, cardLevel, headBox, id, name, score }: Rival, talent = 0): Guest => ({
  id,
  name,
  headBox,
  score,
  cardLevel,
  talent,
  player: null,
  avatar: `${deployment.platform.cdnHeadIconUrl}${avatar}.png`,
  pass: PassState.none,
});

/** The school whose plants everybody may use this season. */
export const lentSchoolAt = (now: number): number => lentSchools[seasonAt(now).number % lentSchools.length]!;

/** The school that is lent in the player's room; for a player without a room, the season's. */
export const lentSchoolOf = (guest: Guest | undefined, now: number): number => guest?.school ?? lentSchoolAt(now);

/** Returns the level at which players may use a plant while `school` is lent, by plant id; 0 for other plants. */
export function lentLevel(school: number): (id: number) => number {
  const stars = settingOf(GlobalSetting.lentStars).globalNum!;
  const lent = new Set(cardConfig.filter(({ type }) => type === school).map(({ id }) => id));
  return (id) => (lent.has(id) ? stars + 1 : 0);
}
