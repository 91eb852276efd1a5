import type { RandomSource } from '#engine';
import type { BuffCardData } from '#src/battle/cards/BuffCard';
import type { TowerCard } from '#src/battle/tower/rows';
import type { TowerWorld } from '#src/battle/tower/TowerWorld';
import type { Kinds } from '#src/battle/units/kinds';
import type { Plant } from '#src/battle/units/Plant';
import type { PlantTool } from '#src/battle/units/PlantTool';
import type { WornRune } from '#src/battle/units/records';
import type { GAMEMODE, SUNCHANGE_CHANNEL } from '#src/enums/run';
import type { SkillTime } from '#src/enums/skill';
import type { battleTalentID, TalentType } from '#src/enums/talents';
import type { PlantCategories } from '#src/enums/team';
import type {
  Battle1v1TalentRow,
  BossSkillRow,
  BuffRow,
  CardEnergyRow,
  CardHelpRow,
  CardLevelRow,
  CardSkillRow,
  CardTalentRow,
  FightCardRow,
  FightItemRow,
  RoundRow,
  TalentRow,
} from '#src/tables/rows/index';
import type { OwnedRune, RuneLevelRow, RuneRow } from '#src/tables/rows/runes';
import type { SkinRow, TowerBossRow, TowerBossSkillRow } from '#src/tables/server/index';
import type { BattleEvent, EventPlaces } from './events';
import type { Customer, Practice } from './ShopWorld';

/** Rows by their keys; a missing one is undefined. */
export interface BattleTables {
  readonly cards: readonly CardLevelRow[];
  card(unitId: number): CardLevelRow | undefined;
  skill(skillId: number): CardSkillRow | undefined;
  talent(talentId: number): CardTalentRow | undefined;
  readonly foods: readonly FightItemRow[];
  food(itemId: number): FightItemRow | undefined;
  boss(unitId: number): BossSkillRow | undefined;
  buff(buffId: number): BuffRow | undefined;
  energy(rank: number, quality: number): CardEnergyRow | undefined;
  /** A school's levels of synergy, lowest first. */
  help(school: PlantCategories): readonly CardHelpRow[];
  rune(id: number): RuneRow | undefined;
  runeLevel(id: number, level: number): RuneLevelRow | undefined;
  skins(cardId: number): readonly SkinRow[];
  roomTalent(id: TalentType): TalentRow | undefined;
  arenaTalent(id: battleTalentID): Battle1v1TalentRow | undefined;
  /** What bosses, monsters and helpers of the tower have for a card. */
  tower(unitId: number): TowerCard | undefined;
  towerBoss(unitId: number): TowerBossRow | undefined;
  towerSkill(skillId: string): TowerBossSkillRow | undefined;
  helper(unitId: number): FightCardRow | undefined;
}

/** What the player owns, as far as battles ask. */
export interface OwnCards {
  /** 0 when the card isn't owned. A card on trial in this mode has the record's star. */
  level(unitId: number, mode?: GAMEMODE, recordStar?: number): number;
  /** The skin that it wears now. */
  skin(unitId: number): number;
  /** Runes that it wears now. */
  runes(unitId: number): readonly WornRune[];
  rune(incrementId: number): OwnedRune | null;
  /** May it come up in the shop of this run? */
  isInTeam(unitId: number): boolean;
  isTimeCard(unitId: number): boolean;
}

export interface SunshineChange {
  /** Taken from the player; below 0, given. */
  subNum: number;
  /** The amount that the screen shows. */
  changeNum?: number;
  plant?: Plant | null;
  formChannel?: SUNCHANGE_CHANNEL;
  plantID?: number;
  /** False keeps it from the skills that answer to spent sunshine. */
  skillTimeCostSunShine?: boolean;
}

/** The run around the battle. */
export interface RunRules {
  getRound(): number;
  getRoundConfig(round: number): RoundRow;
  getLifeNum(): number;
  /** Below 0, lives are given. */
  subLifeNum(count: number): void;
  getJBNum(): number;
  subJBNum(change: SunshineChange): void;
  /** Rounds that he has won. */
  gettRoundSNum(): number;
  /** What the player has spent in each round, by its number. */
  readonly costYgNum: Readonly<Record<string, number>>;
  /** What skills have made free. */
  freeRefreshShopCount: number;
  skillFreeNum: number;
  mergeCount: number;
  /** Of the cape in the shop: refreshes since it was last offered, and how many were eaten. */
  readonly refreshPiFengOffData: [refreshes: number, eaten: number];
  /** The blessings' own records. */
  readonly buffCardDataArr: BuffCardData[];
  /** A tester's wish for each place of the shop, joined by ","; the last plant fills the rest. */
  readonly debugShopList?: string | null;
  readonly debugShopFoodList?: string | null;
  /** The shop has a plant on trial, and points it out. */
  setIsNewNeedEff(isNeeded: boolean): void;
  /** The player has done something in his shop: from now on he can't have a fresh one. */
  begin(): void;
  /** Stores the run as it stands now. */
  keepRun(): void;
}

/** What happened, for whoever counts it: tasks, damage lists, reports, the tutorial. A battle never waits for them. */
export interface BattleNews {
  /** An event has reached the units. */
  event: [event: BattleEvent, isLeft: boolean];
  /** In a preparation: an event and all that it set off is over. */
  eventOver: [moment: SkillTime, places: EventPlaces | undefined];
  diedInPlayback: [unit: Plant, moment: SkillTime, killer: Plant | null];
  /** A change of health that is no gain, before it is booked. */
  harm: [hp: number, unit: Plant];
  /** One blow of the player's. */
  clash: [];
  shellBroken: [unit: Plant];
  withered: [unit: Plant];
  skillHarm: [source: Plant, amount: number];
  /** A school's skill gave strength: the sum over all who got it. */
  categoriesAdd: [amount: number, giver: Plant, isSwallowed: boolean];
  strengthChanged: [unit: Plant];
  canEaten: [unit: Plant];
  merged: [unit: Plant, hasBecomeSuper: boolean];
  levelUp: [unit: Plant];
  /** It has left its place to become a part of somebody else. */
  joined: [unit: Plant, place: number];
  /** A talent has given the player sunshine, by luck or for what he gave up. */
  luck: [sunshine: number];
  given: [sunshine: number];
  /** There is no plant left that the shop could offer. */
  shopIsEmpty: [];
}

/** All that a battle is handed. `plainWorld` answers for fights without a game around them. */
export interface World {
  readonly random: RandomSource;
  readonly tables: BattleTables;
  readonly tool: PlantTool;
  readonly kinds: Kinds;
  readonly cards: OwnCards;
  readonly run: RunRules;
  readonly customer: Customer;
  readonly practice: Practice;
  readonly tower: TowerWorld;
  tell<K extends keyof BattleNews>(what: K, ...facts: BattleNews[K]): void;
}
