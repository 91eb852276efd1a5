import { type Node, RichText } from '#engine';
import type { TrammelsData } from '#src/battle/core/side/TrammelsMgr';
import { gg } from '#src/framework/gg';
import type { CardHelpRow } from '#src/tables/rows/index';
import { rarities } from '#src/ui/kit/cards';
import { setProgress, setText } from '#src/ui/kit/fill';
import { told } from './infoText';

export const levelAfter = ({ conf, type }: TrammelsData): CardHelpRow | undefined =>
  gg.gameMgr.battle.world.tables.help(type).find(({ lvHelp }) => lvHelp === conf.lvHelp + 1);

/** Returns the attack and the health that this level of a bond gives. */
const strengthOf = ({ AttackHp }: CardHelpRow): number[] => AttackHp.split('|').map(Number);

function gainsOf(row: CardHelpRow): string {
  const [att = 0, hp = 0] = strengthOf(row);
  return (att > 0 ? `${att}攻` : '') + (hp > 0 ? `${hp}血` : '');
}

/** Fills in a `bondInfo` box. */
export function tellBond(box: Node, bond: TrammelsData): void {
  const { conf, energy } = bond;
  const next = levelAfter(bond);
  setText(box.need('head/trammelsName'), conf.HelpName);
  setText(box.need('head/lv'), conf.lvHelp);
  setProgress(box.need('progressBar'), next ? energy : 1, next?.HelpEnergy ?? 1);
  setText(box.need('progressBar'), `${energy}/${(next ?? conf).HelpEnergy}`);
  const text = conf.HelpInfo + (next ? `#(下一级:${gainsOf(next)})#` : '');
  box.need('trammelsContent').needComponent(RichText).text = told(text, strengthOf(conf).filter(Boolean));
}

/** Shows or hides how a bond is raised, and what each card brings to its school. */
export function turnBondRules(box: Node): void {
  const rules = box.need('info');
  rules.active = !rules.active;
  const { tables } = gg.gameMgr.battle.world;
  for (const rarity of rarities)
    setText(rules.need(`cards/${rarity}/energy`), `+${tables.energy(0, rarity)?.energy1 ?? 0}`);
}
