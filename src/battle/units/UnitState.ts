import type { Node } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import type { HitBook } from '#src/battle/core/record/HitBook';
import type { ShopPlantSlot } from '#src/battle/core/side/slots';
import type { Rune } from '#src/battle/runes/Rune';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import type { CardLevelRow } from '#src/tables/rows/index';
import type { Plant } from './Plant';
import type { PlantTalentKind, SkillEntry } from './PlantTool';
import {
  type AgaveSplash,
  type FoodState,
  type GrowthCan,
  noStats,
  type Stats,
  type TalentGift,
  type WornRune,
} from './records';

/** A unit's numbers; health and attack are the sums of its four layers. */
export interface PlatData {
  /** 1 for a super unit. */
  lv: number;
  /** Level of the card, 1 to 16; players see one star fewer. */
  cultivateLV: number;
  eatSelfNum: number;
  eatLSJNum: number;
  plantSkin: number;
  /** The strength from card, stars, runes and eaten copies. */
  basicData: Stats;
  /** What the unit has gained for the run. */
  buffData: Stats;
  /** What the unit has gained for the fight, less all damage taken in it. */
  tempData: Stats;
  /** Like `buffData`, but it counts as the unit's own strength. */
  baseOtherData: Stats;
}

/** All that a unit holds. Its topics are methods in files that don't know each other. */
export abstract class UnitState {
  /** The moments at which the skill fires; a kind lists its own. */
  skillTime: SkillTime[] = [SkillTime.Nomal];
  /** Its skill is seen even when there is nobody to reach. */
  readonly actsAlone: boolean = false;
  /** A black rose repeats its death skill even when that has reached nobody. */
  readonly repeatsAlone: boolean = false;
  /** It answers team-mates' attacks, but only that of the unit directly ahead. */
  readonly followsAhead: boolean = false;
  /** It comes back by itself when it dies. */
  canRelife = false;
  /** The sound that is played when the unit is bought. */
  readonly plantSound: string = '';

  plantType!: ActionPlant;
  _selfCfgInfo!: CardLevelRow;
  _platData!: PlatData;
  /** The strength with which the unit was made, before anything was added. */
  baseData: Stats = noStats();
  isLeft = true;
  /** Its place on the screen, as the battle knows it. */
  x = 0;
  isDie = false;
  /** False once it has left the battle for good. */
  isValid = true;

  /** Skill numbers by star, and those of the super unit or the pairs of M values. */
  _skillData: readonly SkillEntry[] = [];
  _superNumData: readonly SkillEntry[] = [];
  /** What the tower's floor adds to the numbers of the unit's skill. */
  skillBonus: readonly number[] = [];
  talentSkillIdData: PlantTalentKind = { id: 0, talentStr: '0' };
  /** What a talent counts during a fight. */
  talentSkillParam = '';
  plantCategories = PlantCategories.Other;
  _plantCategoriesName = '';

  eatFoodData: FoodState[] = [];
  _tmpBuffData: FoodState[] = [];
  zengYiGuanTouData: GrowthCan | null = null;
  permanentFoodIdSet: number[] = [];
  /** Copies lent for one fight. */
  _eatNumTmp = 0;
  /** What eaten copies have added to `basicData`. */
  _eatGrowth = 0;
  isLevelUp = false;
  /** The place of the shop that was filled because the unit has become super. */
  _reward: ShopPlantSlot | null = null;

  _sdNum = 0;
  _originalSDPlant: UnitState | null = null;
  _sdBuffData: Stats | null = null;

  isBoss = false;
  /** How large the unit is shown; 1 is the size of a plant. */
  readonly size: number = 1;
  isTotem = false;
  _isClone = false;
  isMergeMecha = false;

  runes: WornRune[] = [];
  runeList: Rune[] = [];
  runePupleCount = 0;
  beginFightHpAndAtt: Stats = noStats();
  /** 1 after a boss has strengthened it, -1 after one has weakened it. */
  attHpEffect = 0;

  parasiticStar = 0;
  parasiticTimes = 0;
  parasiticAdd: [hp: number, att: number] = [0, 0];
  talentGifts: TalentGift[] = [];
  agaveSputtering: AgaveSplash | null = null;

  _isHaveGuoKe = false;
  /** The unit has its shell already, but that isn't to be seen yet, for example while the unit glows. */
  isShellDue = false;
  isHaveGuoKe_forever = false;
  _isHaveZhongDu = false;
  _isHaveZhongDuTemp = false;
  isIntoxicatedForever = false;
  _isHaveBurning = false;
  _isHaveBlooding = false;
  _silenceRound = 0;
  _isUnfree = false;
  unfreeHp = 0;
  unfreeAtk = 0;
  unfreeAtkNum = 0;
  _death_mark = 0;
  _fire_mark = { count: 0, extraAtt: 0 };
  bewitchCount = 0;
  poisonCount = 0;
  spider_harm_times = { times: 0, validCount: 1 };

  _protectHP = 0;
  protectHP_forever = 0;
  _shield = 0;
  _hurtSubScale = 0;
  _hurtSubPercent = 0;
  /** Multiplies the damage of the unit's hits; 0 changes nothing. */
  _windAddAtt = 0;
  _hurtHp = 0;
  _fantanHp = 0;
  _fantanPlant: UnitState | null = null;
  _currentAttCritical = false;
  /** Team-mates that shared the last blow on it, with the damage that each of them took. */
  _shares: { unit: Plant; damage: number }[] = [];

  _beizhanSkillCount = 0;
  /** How often the skill has fired in this fight, where the kind counts it. */
  _skillTimes = 0;
  _playedDiaolin = false;
  /** The unit that asked it for its death skill while it lives. */
  _askedBy: UnitState | null = null;
  _attOverCb: (() => void)[] = [];
  /** The part of its attack that it has for its next blow alone. */
  _lentAtt = 0;

  /** What its running skill does to others: read in a fight that a server computed, written down in a recorded one. */
  book: HitBook | null = null;
  /** The school condition of a challenge boss. */
  challengeBoss_condition?: number;
  _node: Node | null = null;

  constructor(
    readonly battle: Battle,
    /** Tells units of one battle apart. */
    readonly uuid: number,
  ) {}
}
