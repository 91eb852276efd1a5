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

/** The tables that battles read. Rows are found by their keys; a missing one is undefined. */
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
  /** The levels of a school's bond, lowest first. */
  help(school: PlantCategories): readonly CardHelpRow[];
  rune(id: number): RuneRow | undefined;
  runeLevel(id: number, level: number): RuneLevelRow | undefined;
  skins(cardId: number): readonly SkinRow[];
  roomTalent(id: TalentType): TalentRow | undefined;
  arenaTalent(id: battleTalentID): Battle1v1TalentRow | undefined;
  /** What bosses, monsters and helpers of the tower have in place of a card. */
  tower(unitId: number): TowerCard | undefined;
  towerBoss(unitId: number): TowerBossRow | undefined;
  towerSkill(skillId: string): TowerBossSkillRow | undefined;
  helper(unitId: number): FightCardRow | undefined;
}

/** What battles need to know about the player's cards. */
export interface OwnCards {
  /** The card's level; 0 if the player doesn't own it. A card on trial in this mode has `recordStar`. */
  level(unitId: number, mode?: GAMEMODE, recordStar?: number): number;
  /** The skin that the card wears now. */
  skin(unitId: number): number;
  /** The runes that the card wears now. */
  runes(unitId: number): readonly WornRune[];
  rune(incrementId: number): OwnedRune | null;
  /** Whether the card can come up in the shop of this run. */
  isInTeam(unitId: number): boolean;
  isTimeCard(unitId: number): boolean;
}

export interface SunshineChange {
  /** Sunshine taken from the player; below 0 for sunshine that the player gets. */
  subNum: number;
  /** The amount that the screen shows. */
  changeNum?: number;
  plant?: Plant | null;
  formChannel?: SUNCHANGE_CHANNEL;
  plantID?: number;
  /** False hides the change from skills that answer to spent sunshine. */
  skillTimeCostSunShine?: boolean;
}

/** The run that the battle belongs to. */
export interface RunRules {
  getRound(): number;
  getRoundConfig(round: number): RoundRow;
  getLifeNum(): number;
  /** Takes lives from the player; below 0, gives them. */
  subLifeNum(count: number): void;
  getJBNum(): number;
  subJBNum(change: SunshineChange): void;
  /** Sunshine was left as this round's fight began; the player has left that fight since. */
  readonly hadSunshineLeft: boolean;
  /** Rounds that the player has won. */
  gettRoundSNum(): number;
  /** Sunshine that the player has spent in each round, by the round's number. */
  readonly costYgNum: Readonly<Record<string, number>>;
  /** Free refreshes and foods that skills have granted. */
  freeRefreshShopCount: number;
  skillFreeNum: number;
  mergeCount: number;
  /** For the cape, a food of the shop: refreshes since it was last offered, and how many were eaten. */
  readonly refreshPiFengOffData: [refreshes: number, eaten: number];
  /** The stored data of the run's blessings. */
  readonly buffCardDataArr: BuffCardData[];
  /** For testers: ids of the plants on offer, by place, joined by ",". The last one fills the other places. */
  readonly debugShopList?: string | null;
  readonly debugShopFoodList?: string | null;
  /** Sets whether the shop offers a plant on trial, which it then points out. */
  setIsNewNeedEff(isNeeded: boolean): void;
  /** The player has done something in the shop: from now on the run counts as begun. */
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
  /** A unit is about to lose health; `hp` is below 0. */
  harm: [hp: number, unit: Plant];
  /** A unit of the player's has struck a blow. */
  clash: [];
  shellBroken: [unit: Plant];
  withered: [unit: Plant];
  skillHarm: [source: Plant, amount: number];
  /** A school's skill has strengthened units; `amount` is the sum over all of them. */
  categoriesAdd: [amount: number, giver: Plant, isSwallowed: boolean];
  strengthChanged: [unit: Plant];
  canEaten: [unit: Plant];
  merged: [unit: Plant, hasBecomeSuper: boolean];
  levelUp: [unit: Plant];
  /** The unit has left its place and become a part of another one. */
  joined: [unit: Plant, place: number];
  /** A talent has given the player sunshine, by luck or for something that the player gave up. */
  luck: [sunshine: number];
  given: [sunshine: number];
  /** There is no plant left that the shop could offer. */
  shopIsEmpty: [];
}

/** All that a battle needs from outside. `plainWorld` makes one for fights without a game around them. */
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
