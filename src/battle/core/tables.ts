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

type Key = number | string;

/** Finds the first row of each key. Most tables are never needed, so each is read when it is first asked. */
function by<Row>(rows: readonly Row[] | undefined, keyOf: (row: Row) => Key): (key: Key) => Row | undefined {
  let found: Map<Key, Row> | null = null;
  const read = (): Map<Key, Row> => {
    found = new Map();
    for (const row of rows ?? []) if (!found.has(keyOf(row))) found.set(keyOf(row), row);
    return found;
  };
  return (key) => (found ?? read()).get(key);
}

function groupedBy<Row>(rows: readonly Row[] | undefined, keyOf: (row: Row) => number): (key: number) => Row[] {
  let groups: Map<number, Row[]> | null = null;
  const read = (): Map<number, Row[]> => {
    groups = new Map();
    for (const row of rows ?? []) {
      const group = groups.get(keyOf(row));
      if (group) group.push(row);
      else groups.set(keyOf(row), [row]);
    }
    return groups;
  };
  return (key) => (groups ?? read()).get(key) ?? [];
}

/** What the tower's bosses, monsters and helpers have in place of cards, by their ids. */
function towerCards(sheets: BattleSheets, { towerBosses = [], towerSkills = [] }: BattleRows): Map<number, TowerCard> {
  const skills = by(towerSkills, ({ skillId }) => skillId);
  const helperSkills = by(sheets.FightCardSkill_FightCardSkill, ({ SkillID }) => SkillID);
  const cards = new Map<number, TowerCard>();
  for (const row of towerBosses) {
    const skill = skills(row.bossSkillId);
    if (skill) cards.set(row.bossId, towerBossCard(row, skill));
  }
  for (const row of sheets.FightCard_FightCard ?? []) {
    const skill = helperSkills(row.FightCardSkill);
    if (skill) cards.set(row.FightCard1, helperCard(row, skill));
  }
  return cards;
}

/** Makes the tables in the form that battles need. Each is read through once. */
export function battleTables(sheets: BattleSheets, rows: BattleRows = {}): BattleTables {
  const energy = by(sheets.cardEnergy_cardEnergy, ({ rank, quality }) => `${rank}|${quality}`);
  const runeLevel = by(rows.runeLevels, ({ id, level }) => `${id}|${level}`);
  let tower: Map<number, TowerCard> | null = null;
  return {
    cards: sheets.Card_card ?? [],
    card: by(sheets.Card_card, (row) => Number(row.cardID)),
    skill: by(sheets.cardSkill_cardSkill, (row) => Number(row.SkillID)),
    talent: by(sheets.cardTalent_cardTalent, (row) => Number(row.talentID)),
    foods: sheets.Fightitem_fight ?? [],
    food: by(sheets.Fightitem_fight, (row) => Number(row.itemid)),
    boss: by(sheets.Bossskill_Card_Level, (row) => Number(row.bossid)),
    buff: by(sheets.buff_buff, (row) => Number(row.buffid)),
    energy: (rank, quality) => energy(`${rank}|${quality}`),
    help: groupedBy(sheets.cardHelp_cardHelp, (row) => Number(row.CardTypr)),
    rune: by(rows.runes, (row) => Number(row.id)),
    runeLevel: (id, level) => runeLevel(`${id}|${level}`),
    skins: groupedBy(rows.skins, (row) => Number(row.cardId)),
    roomTalent: by(sheets.Talent_Talent, (row) => Number(row.id)),
    arenaTalent: by(sheets.battle1V1Talent_battle1v1Talent, (row) => Number(row.id)),
    tower: (unitId) => (tower ??= towerCards(sheets, rows)).get(unitId),
    towerBoss: by(rows.towerBosses, ({ bossId }) => bossId),
    towerSkill: by(rows.towerSkills, ({ skillId }) => skillId),
    helper: by(sheets.FightCard_FightCard, ({ FightCard1 }) => FightCard1),
  };
}
