import type { Plant } from '#src/battle/units/Plant';
import type { GivenServerUnit } from '#src/battle/units/serverRecords';
import { topic } from '../topic';
import type { ByPlace, FightAction, Shot, Turn } from './FightRecord';
import { ACTIONTYPE } from './FightServerState';

/** What a skill does to one row. */
export interface SideSkill {
  indexs: readonly number[];
  subHp: number;
  subAtt: number;
  sdNum?: ByPlace;
  shieldNum?: ByPlace;
  silenceRounds?: number;
  cloneInfo?: readonly GivenServerUnit[];
  generalFloatNum?: number;
  lpAttInfo?: readonly Shot[];
}

/** What a server says of a skill, for both rows. */
export interface ServerSkill extends Pick<FightAction, 'subType' | 'plantIndex' | 'wither' | 'talentType'> {
  type?: FightAction['type'];
  left?: SideSkill;
  right?: SideSkill;
  /** The silence that came in the same turn; for some talents, whether the turn begins with the left row. */
  other?: ServerSkill | boolean;
}

/** The same skill as lists with one entry for each unit that it reaches. */
export interface ServerSkillData {
  arr: (Plant | null)[];
  data: [first: number, second: number];
  silenceRounds: number;
  sdNum: number[];
  shieldNum: number[];
  subType: number;
  wither: boolean;
  lpAttInfo: { plant: Plant | null; damage: number | null; currentShield: number }[] | null;
}

/** The places that an action reaches. Where units change places, some records list only the new ones. */
const placesOf = ({ sdNum = [], toPlantIndex, type }: FightAction): readonly number[] =>
  toPlantIndex ?? (type === ACTIONTYPE.MOVE_TRICK ? sdNum.flatMap((to, place) => (to === null ? [] : place)) : []);

const sideOf = (action: FightAction): SideSkill => ({
  indexs: placesOf(action),
  subHp: action.hp ?? 0,
  subAtt: action.att ?? 0,
  sdNum: action.sdNum,
  shieldNum: action.shieldNum,
  silenceRounds: action.silenceRounds,
  cloneInfo: action.cloneInfo,
  generalFloatNum: action.generalFloatNum,
  lpAttInfo: action.lpAttInfo,
});

/** What the whole turn does, or the action at `index` alone. Of two actions on the same row the later one counts. */
export function _fixSkillArrToParm(turn: Turn, index = -1, skipsPiracy = true): ServerSkill {
  const skill: ServerSkill = {};
  for (const action of index < 0 ? turn : [turn[index]!]) {
    const { type } = action;
    if (type === ACTIONTYPE.LOSE_SHELL || (skipsPiracy && type === ACTIONTYPE.WIND_OF_PIRACY)) continue;
    if (type === ACTIONTYPE.SILENCE && turn.length > 1) skill.other = _fixSkillArrToParm([action]);
    else skill[action.toPlantIsLeft ? 'left' : 'right'] = sideOf(action);
  }
  return skill;
}

export const serverSkill = topic({
  /** Health comes first in `data`, or attack where `attFirst` asks for it. */
  getServerSkillData(skill: ServerSkill | null | undefined, attFirst = false): ServerSkillData {
    if (!skill) console.error('getServerSkillDataErr');
    const side = skill?.left ?? skill?.right;
    const row = this.getAllPlants(!!skill?.left);
    const { indexs = [], lpAttInfo, sdNum, shieldNum, subAtt = 0, subHp = 0 } = side ?? {};
    return {
      arr: indexs.map((place) => row[place] ?? null),
      data: attFirst ? [subAtt, subHp] : [subHp, subAtt],
      silenceRounds: side?.silenceRounds ?? 0,
      sdNum: sdNum ? indexs.map((place) => sdNum[place] ?? 0) : [],
      shieldNum: indexs.map((place) => shieldNum?.[place] ?? 0),
      subType: skill ? (skill.subType ?? 0) : -1,
      wither: skill?.wither ?? false,
      lpAttInfo: lpAttInfo?.map(({ plantIndex, ...shot }) => ({ plant: row[plantIndex] ?? null, ...shot })) ?? null,
    };
  },
});
