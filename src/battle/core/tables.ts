import { helperCard, type TowerCard, towerBossCard } from '#src/battle/tower/rows';
import type { RuneLevelRow, RuneRow } from '#src/tables/rows/runes';
import type { SkinRow, TowerBossRow, TowerBossSkillRow } from '#src/tables/server/index';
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
  | 'battle1V1Talent_battle1v1Talent'
  | 'FightCard_FightCard'
  | 'FightCardSkill_FightCardSkill';

export type BattleSheets = { readonly [S in UsedSheets]?: readonly Sheets[S][] };

export interface BattleRows {
  runes?: readonly RuneRow[];
  runeLevels?: readonly RuneLevelRow[];
  skins?: readonly SkinRow[];
  towerBosses?: readonly TowerBossRow[];
  towerSkills?: readonly TowerBossSkillRow[];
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

/** Bosses, monsters and helpers. */
function towerCards(sheets: BattleSheets, { towerBosses = [], towerSkills = [] }: BattleRows): Map<number, TowerCard> {
  const skills = by(towerSkills, ({ skillId }) => skillId);
  const helperSkills = by(sheets.FightCardSkill_FightCardSkill, ({ SkillID }) => SkillID);
  const cards = new Map<number, TowerCard>();
  for (const row of towerBosses) {
    const skill = skills.get(row.bossSkillId);
    if (skill) cards.set(row.bossId, towerBossCard(row, skill));
  }
  for (const row of sheets.FightCard_FightCard ?? []) {
    const skill = helperSkills.get(row.FightCardSkill);
    if (skill) cards.set(row.FightCard1, helperCard(row, skill));
  }
  return cards;
}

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
  const tower = towerCards(sheets, rows);
  const towerBosses = by(rows.towerBosses, ({ bossId }) => bossId);
  const towerSkills = by(rows.towerSkills, ({ skillId }) => skillId);
  const helpers = by(sheets.FightCard_FightCard, ({ FightCard1 }) => FightCard1);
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
    tower: (unitId) => tower.get(unitId),
    towerBoss: (unitId) => towerBosses.get(unitId),
    towerSkill: (skillId) => towerSkills.get(skillId),
    helper: (unitId) => helpers.get(unitId),
  };
}
