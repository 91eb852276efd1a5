import { HarmType } from '#src/battle/units/damage';
import { momentOf } from '#src/battle/units/foodMoments';
import type { Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { TempSputteringType } from '#src/battle/units/status';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { ANY_SCHOOL, PlantCategories } from '#src/enums/team';
import { changeShop, gainOf, holdsGiftOf, lend, takeBack } from './gifts';
import type { PlantTalent, TalentCall } from './PlantTalent';

const { BeginBeiZhan, SelfBorn, TeamOneBorn } = SkillTime;
const BEGINNINGS = [SelfBorn, BeginBeiZhan];
const PARTINGS = [SkillTime.Sell, SkillTime.SelfHeChengToDisappear, SkillTime.PlantTalentDel];

const isParting = ({ moment }: TalentCall): boolean => PARTINGS.includes(moment);

/** Gives a unit a state for the coming fight, where it acts like that of a food. */
function give(unit: Plant, foodState: FoodType, parameter: readonly number[]): undefined {
  unit._removeBuffState(foodState, BuffType.Temp);
  unit.setBuffState(BuffType.Temp, { foodSkillTime: momentOf(foodState), foodState, parameter });
}

const schoolEffects = {
  [PlantCategories.Guo]: 'tf_guo',
  [PlantCategories.Cai]: 'rf_cai',
  [PlantCategories.Flower]: 'tf_hua',
  [PlantCategories.Other]: 'tf_quan',
  [PlantCategories.Ghost]: 'tf_wl',
} as const;

function showPlantCategoriesAddAni(unit: Plant): void {
  const effect = schoolEffects[unit.plantCategories as keyof typeof schoolEffects];
  if (effect) unit.effect(effect);
}

/** Talents that act by themselves. Others are read where they count. */
export const plantTalents: { readonly [T in PlantTalentType]?: PlantTalent } = {
  [PlantTalentType.JianSe]: {
    moments: BEGINNINGS,
    launch({ unit, numbers: [time = -1, percent = 0, attNum = 0, maxAtt = -1] }) {
      const splash = { time, attOff: Array<number>(attNum).fill(percent), attNum, maxAtt };
      unit.addSputteringBuff(TempSputteringType.plantTalent, splash, BuffType.Temp);
      return undefined;
    },
  },

  [PlantTalentType.BaoJi]: {
    moments: BEGINNINGS,
    launch({ unit, numbers: [chance = 0, times = 1] }) {
      unit.setBuffState(BuffType.Temp, {
        foodSkillTime: FoodSkillTime.None,
        foodState: FoodType.criticalHit,
        parameter: [times, chance, HarmType.attPlant],
      });
      return undefined;
    },
  },

  [PlantTalentType.XiXue]: {
    moments: BEGINNINGS,
    launch: ({ numbers, unit }) => give(unit, FoodType.suckBlood, numbers),
    perform(unit, { hp, subType: usesLeft }) {
      if (hp > 0) unit.effect('suckBlood');
      unit.addTempData(hp, 0);
      unit.battle.stage.float(unit, 'heal', hp, 0.2);
      if (usesLeft === 0) unit._removeBuffState(FoodType.suckBlood, BuffType.Temp);
    },
  },

  [PlantTalentType.KuWei]: {
    moments: BEGINNINGS,
    launch: ({ numbers, unit }) => give(unit, FoodType.KuWei, numbers),
    /** `subType` says that it has cost a golden bell. */
    perform(unit, { att, hp, subType, targets }) {
      unit._removeBuffState(FoodType.KuWei, BuffType.Temp);
      for (const target of targets) {
        if (subType > 0) target.checkUseGoldenbellcover(unit, true);
        target.addTempData(hp, att);
        target.battle.stage.labels(target, hp, att);
      }
    },
  },

  /** A fight record tells of this percentage whatever changes it, so there is nothing to plan. */
  [PlantTalentType.HurtSub]: {
    moments: BEGINNINGS,
    launch: ({ numbers: [percent = 0], unit }) => void unit.setSelfHurtSubPercent(percent, true),
    perform: (unit, { subType }) => unit.setSelfHurtSubPercent(subType, true),
  },

  /** Kills are counted for one fight. */
  [PlantTalentType.NuYi]: {
    moments: [SkillTime.KilledEnemy],
    launch({ isOwn, mode, numbers: [kills = 1, ...gains], unit }) {
      if (!isOwn) return undefined;
      const killed = Number(unit.talentSkillParam) + 1;
      unit.talentSkillParam = killed < kills ? String(killed) : '';
      if (killed < kills) return undefined;
      const gain = gainOf(unit, mode, gains);
      if (!unit.isDie) return [gain];
      // The unit has fallen with its enemy: it has the gain in the next fight, and stays dead in this one.
      unit._platData.tempData.hp -= gain.hp;
      unit.addBaseOtherData(gain.hp, gain.att);
      return undefined;
    },
    perform: (unit, { hp, att }) => void unit.gain(hp, att, 'baseOtherData'),
  },

  /** Gives shields in each of the three waves that begin a fight. */
  [PlantTalentType.huDun]: {
    moments: [SkillTime.GameBegin],
    launch({ mode, numbers: [subType], unit }) {
      if (mode === '1') return [{ targets: [unit], subType }];
      // The unit whose place a merged one has taken still stands aside in the row, and protects it already.
      return unit.isMergeMecha ? undefined : [{ targets: unit.team(), subType }];
    },
    perform(_unit, { subType, targets }) {
      for (const target of targets) if (!target.isDie) target.updateProtecHP(subType);
    },
  },

  /** Units of a school lose what they got from this unit when it goes. Summoned units have it for one fight. */
  [PlantTalentType.plantCategoriesAdd]: {
    moments: [SelfBorn, TeamOneBorn, ...PARTINGS],
    launch(call) {
      const { about, event, isOwn, mode, moment, numbers, unit } = call;
      if (isParting(call)) {
        if (isOwn) for (const mate of unit.team()) takeBack(mate, unit);
        return undefined;
      }
      const school = Number(about);
      const mates = school === ANY_SCHOOL ? unit.team() : unit.team(school);
      const targets = moment === SelfBorn ? mates : mates.filter((mate) => mate === event.plant);
      if (event.plant?.isClone()) {
        const others = targets.filter((target) => target !== event.plant || !holdsGiftOf(target, unit));
        return plansFor(others, (target) => gainOf(target, mode, numbers));
      }
      for (const target of targets) lend(target, unit, gainOf(target, mode, numbers));
      if (targets.length > 0) showPlantCategoriesAddAni(unit);
      return undefined;
    },
    perform(unit, { att, hp, targets }) {
      for (const target of targets) if (!target.isDie) target.gain(hp, att);
      showPlantCategoriesAddAni(unit);
    },
  },

  [PlantTalentType.shopAddBuff]: {
    moments: [SelfBorn, ...PARTINGS],
    launch(call) {
      const { isOwn, unit } = call;
      if (!isOwn || unit.isClone()) return undefined;
      const sign = isParting(call) ? -1 : 1;
      changeShop(unit, unit.star, sign);
      if (sign > 0 && unit.plantType === ActionPlant.pear) unit.effect('tf_yali');
      return undefined;
    },
  },

  [PlantTalentType.zhaoHuanAdd]: {
    moments: [SkillTime.SellZhaoHuanTeam],
    launch({ event, isOwn, mode, numbers }) {
      if (!isOwn || event.eventTime !== SkillTime.SellZhaoHuanTeam) return undefined;
      const { plant } = event.param;
      if (plant.isDie) return undefined;
      const { hp, att } = gainOf(plant, mode, numbers);
      plant.gain(hp, att, 'baseOtherData');
      return undefined;
    },
  },

  [PlantTalentType.hurtTurn]: {
    moments: [SkillTime.SkillHurt],
    launch({ event, isOwn, mode, numbers: [first = 1, second = 0, third = 0], unit }) {
      if (!isOwn || unit.isDie || event.eventTime !== SkillTime.SkillHurt) return undefined;
      const harm = event.param.skillAttackTimes * event.param.attNum;
      const times = Math.round(harm / first);
      const gain =
        mode === '2'
          ? { att: Math.round((harm * first) / 100), hp: Math.round((harm * second) / 100) }
          : { att: second * times, hp: third * times };
      return gain.att + gain.hp > 0 ? [gain] : undefined;
    },
    perform: (unit, { hp, att }) => void unit.gain(hp, att),
  },
};

/** One plan for each target, as percentages come to a different gain for each. */
const plansFor = (targets: readonly Plant[], gain: (target: Plant) => { hp: number; att: number }): Plan[] =>
  targets.map((target) => ({ targets: [target], ...gain(target) }));
