import type { RuneLevelRow, RuneRow } from '#src/tables/rows/runes';
import type { SkinRow } from '#src/tables/server/index';
import type { Sheets } from '#src/tables/sheets';
import type { BattleTables } from './World';

type UsedSheets =
  | 'Card_card'
  | 'cardSkill_cardSkill'
  | 'cardTalent_cardTalent'
  | 'Fightitem_fight'
  | 'Bossskill_Card_Level'
  | 'buff_buff'
  | 'cardEnergy_cardEnergy'
  | 'cardHelp_cardHelp'
  | 'Talent_Talent'
  | 'battle1V1Talent_battle1v1Talent';

export type BattleSheets = { readonly [S in UsedSheets]?: readonly Sheets[S][] };

export interface BattleRows {
  runes?: readonly RuneRow[];
  runeLevels?: readonly RuneLevelRow[];
  skins?: readonly SkinRow[];
}

const by = <Row>(rows: readonly Row[] | undefined, key: (row: Row) => number | string): Map<number | string, Row> => {
  const found = new Map<number | string, Row>();
  for (const row of rows ?? []) if (!found.has(key(row))) found.set(key(row), row);
  return found;
};

const groupedBy = <Row>(rows: readonly Row[] | undefined, key: (row: Row) => number): Map<number, Row[]> => {
  const groups = new Map<number, Row[]>();
  for (const row of rows ?? []) {
    const group = groups.get(key(row));
    if (group) group.push(row);
    else groups.set(key(row), [row]);
  }
  return groups;
};

/** The tables as a battle asks for them; each is searched once. */
export function battleTables(sheets: BattleSheets, rows: BattleRows = {}): BattleTables {
  const cards = by(sheets.Card_card, (row) => Number(row.cardID));
  const skills = by(sheets.cardSkill_cardSkill, (row) => Number(row.SkillID));
  const talents = by(sheets.cardTalent_cardTalent, (row) => Number(row.talentID));
  const foods = by(sheets.Fightitem_fight, (row) => Number(row.itemid));
  const bosses = by(sheets.Bossskill_Card_Level, (row) => Number(row.bossid));
  const buffs = by(sheets.buff_buff, (row) => Number(row.buffid));
  const energies = by(sheets.cardEnergy_cardEnergy, ({ rank, quality }) => `${rank}|${quality}`);
  const helps = groupedBy(sheets.cardHelp_cardHelp, (row) => Number(row.CardTypr));
  const runes = by(rows.runes, (row) => Number(row.id));
  const runeLevels = by(rows.runeLevels, ({ id, level }) => `${id}|${level}`);
  const skins = groupedBy(rows.skins, (row) => Number(row.cardId));
  const roomTalents = by(sheets.Talent_Talent, (row) => Number(row.id));
  const arenaTalents = by(sheets.battle1V1Talent_battle1v1Talent, (row) => Number(row.id));
  return {
    cards: sheets.Card_card ?? [],
    card: (id) => cards.get(id),
    skill: (id) => skills.get(id),
    talent: (id) => talents.get(id),
    foods: sheets.Fightitem_fight ?? [],
    food: (id) => foods.get(id),
    boss: (id) => bosses.get(id),
    buff: (id) => buffs.get(id),
    energy: (rank, quality) => energies.get(`${rank}|${quality}`),
    help: (school) => helps.get(school) ?? [],
    rune: (id) => runes.get(id),
    runeLevel: (id, level) => runeLevels.get(`${id}|${level}`),
    skins: (cardId) => skins.get(cardId) ?? [],
    roomTalent: (id) => roomTalents.get(id),
    arenaTalent: (id) => arenaTalents.get(id),
  };
}
