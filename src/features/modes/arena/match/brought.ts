import type { Node, NodeSpec } from '#engine';
import type { MatchFight } from '#src/network/messages/arena';
import type { PassState } from '#src/network/messages/passes';
import { atEdge, group } from '#src/ui/kit/basic';
import { passMark, showPass } from '../../seasons/pass/passMark';
import { talentBadge } from '../talents/badgeNodes';
import { TalentBadge } from '../talents/TalentBadge';
import { readTalent } from './records';

const side = (name: string, edge: 'left' | 'right'): NodeSpec => {
  const way = edge === 'left' ? 1 : -1;
  return group(name, { at: [-426 * way, 236], extra: [atEdge({ [edge]: 214, top: 126 })] }, [
    talentBadge('talent', { side: 52, tell: [100 * way, -34] }),
    passMark('pass', { at: [56 * way, 0] }),
  ]);
};

/** The lives with which both players begin. */
export const LIVES = 5;

/** Talent and pass of both players, shown beside their lives in fights. */
export const sides: readonly NodeSpec[] = [side('ownSide', 'left'), side('otherSide', 'right')];

export interface Brought {
  /** JSON text from the fight's record. */
  talent: string;
  pass: PassState;
}

export const broughtBy = (record: MatchFight): [left: Brought, right: Brought] => [
  { talent: record.leftTalentData, pass: record.leftPassPayState },
  { talent: record.rightTalentData, pass: record.rightPassPayState },
];

export function showSides(fight: Node, [ownSide, otherSide]: readonly [own: Brought, other: Brought]): void {
  for (const [name, { pass, talent }] of Object.entries({ ownSide, otherSide })) {
    const part = fight.need(name);
    part.need('talent').needComponent(TalentBadge).show(readTalent(talent));
    showPass(part.need('pass'), pass);
  }
}

/** Closes the talents' descriptions after a tap elsewhere. */
export function hideTalents(fight: Node): void {
  for (const name of ['ownSide', 'otherSide']) fight.need(name).need('talent').needComponent(TalentBadge).hideInfo();
}
