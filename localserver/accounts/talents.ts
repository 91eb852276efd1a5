import { randomInt } from 'node:crypto';
import { freeEmojis } from '#content/collection/emojis';
import { sheets } from '#content/sheets';
import { FORMATION, managers, OFFERED, OFFERED_FREE, REROLLS } from '#src/enums/talents';
import { RoomCode } from '#src/network/messages/rooms';
import { impossible, Refusal } from '../requests/Refusal';
import type { Account } from './Account';

const FREE = '1';

export const freeTalents: readonly number[] = sheets.Talent_Talent.filter(({ source }) => source === FREE).map(
  ({ id }) => id,
);

export const ownTalents = ({ pvpTalentIds }: Account): number[] => [
  ...new Set([...freeTalents, ...pvpTalentIds.map(Number)]),
];

export const ownEmojis = ({ emojiSet }: Account): number[] => [...new Set([...freeEmojis, ...emojiSet.map(Number)])];

/** Draws a new offer, as far as possible without talents of the old one. */
function drawOffer({ secrets }: Account, unfit: readonly number[]): number[] {
  const { formation, offer } = secrets.rankedTalents;
  const possible = formation.filter((id) => !unfit.includes(id));
  const left = possible.sort((a, b) => Number(offer.includes(a)) - Number(offer.includes(b)));
  const fresh = left.filter((id) => !offer.includes(id)).length;
  return Array.from({ length: OFFERED }, (_, i) => left.splice(randomInt(Math.max(1, fresh - i)), 1)[0]!);
}

/**
 * Draws the talents offered for the next room. The offer stays until it is rerolled or the room has been found. `unfit`
 * talents don't fit the player's team.
 */
export function offerTalents(account: Account, isReroll: boolean, unfit: readonly number[] = []): void {
  const own = account.secrets.rankedTalents;
  if (own.formation.length < FORMATION) throw new Refusal(RoomCode.missed, '当前天赋编队未完成，请更改编队');
  if (isReroll && own.rerolls >= REROLLS) impossible();
  // Only `managers` need a fitting team, so only they are left out.
  const missing = unfit.filter((id) => managers.has(id));
  if (own.offer.length > 0 && !isReroll && !own.offer.some((id) => missing.includes(id))) return;
  own.offer = drawOffer(account, missing);
  if (isReroll) own.rerolls++;
}

export function chooseTalent(account: Account, id: number, hasPass: boolean): void {
  const own = account.secrets.rankedTalents;
  if (!own.offer.slice(0, hasPass ? OFFERED : OFFERED_FREE).includes(id)) impossible();
  own.chosen = id;
}

export function changeFormation(account: Account, ids: readonly number[]): void {
  const own = ownTalents(account);
  const isPossible = ids.length <= FORMATION && new Set(ids).size === ids.length && ids.every((id) => own.includes(id));
  if (!isPossible) impossible();
  account.secrets.rankedTalents.formation = [...ids];
}
