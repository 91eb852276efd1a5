import type { AttackResult } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { luncherTalentWithId } from '#src/battle/talents/launching';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import { BuffType, FoodSkillTime, FoodType } from '#src/enums/skill';
import { randomList } from '#src/framework/data/random';
import type { Plant } from './Plant';
import type { FoodState } from './records';
import { topic } from './topic';

type Act = (unit: Plant, numbers: readonly number[], param: unknown) => Steps | undefined;

/** The enemy that the unit is about to strike: the next one, if a team-mate's skill has just felled the first. */
function struckBy(unit: Plant, param: unknown): Plant | null {
  const { attedPlant } = param as { attedPlant: Plant | null };
  return attedPlant?.isDie ? (unit.foes()[0] ?? null) : attedPlant;
}

/** Options for summons that take the dead unit's place: it doesn't wither. */
const inPlace = { staysWhole: true };

/** What each food state does when it acts. States that aren't listed never act, but other code reads them. */
const acts: { readonly [F in FoodType]?: Act } = {
  /** A golden bell that lasts for the run covers its unit anew for each fight. */
  [FoodType.goldenbellcover](unit) {
    unit.setBuffState(BuffType.Temp, {
      foodSkillTime: FoodSkillTime.None,
      foodState: FoodType.goldenbellcover,
      parameter: null,
      custom: true,
    });
  },

  [FoodType.kele](unit, [att = 0]) {
    unit.lendAtt(att);
  },

  [FoodType.xiguazi](unit) {
    // The agave's splash counts its uses itself.
    if (!unit.agaveSputtering?.isValid) unit.addToAttOverCb(() => unit.useUpFood(FoodType.xiguazi));
  },

  *[FoodType.zhongzi](unit, [att = 0, hp = 0]) {
    yield* unit.ZhaoHuan(unit.place, [{ name: 'zombie', cultivateLV: 1, baseData: { hp, att } }], {
      ...inPlace,
      as: 'zhongzi',
    });
  },

  *[FoodType.shiZiJia](unit, numbers) {
    if (!unit.isDie || (unit.canRelife && unit.getCopyActionType() === ActionPlant.chestnut)) return;
    const own = unit.getPlatData().basicData;
    const isGiven = numbers.length > 0;
    const [hp = 1, att = 0] = isGiven ? numbers : [unit.plantType < 0 && unit.isBoss ? own.hp : 1, own.att];
    const record = {
      name: unit.name,
      eatNum: unit.getAllEatNum(),
      cultivateLV: unit.star,
      challengeBoss_condition: unit.challengeBoss_condition,
    };
    yield* unit.ZhaoHuan(unit.place, [record], {
      ...inPlace,
      as: 'relife',
      isRevival: true,
      setup: (again) => again.setBaseDataForZombie(hp, att, isGiven),
    });
  },

  *[FoodType.niudan](unit, [rank = 1]) {
    const { random, tables } = unit.battle.world;
    const limit = Math.max(2, rank);
    const cards = tables.cards.filter((card) => card.cardID > 0 && card.rank < limit);
    const jump = (): Steps<unknown> => {
      const name = ActionPlant[randomList(cards, random)!.cardID] as PlantName;
      return unit.ZhaoHuan(unit.place, [{ name, cultivateLV: 1 }], { ...inPlace, as: 'niudan' });
    };
    if (cards.length === 0) return;
    yield* jump();
    if (yield* unit.checkDiaoLinLunchTime(0)) yield* jump();
  },

  *[FoodType.longjuanfeng](unit, [harm = 0]) {
    unit._removeBuffState(FoodType.longjuanfeng, BuffType.Temp);
    unit.refreshUI();
    yield* unit.luncherLongJuanFeng(unit.foes(), harm);
  },

  *[FoodType.link](unit, [percent = 0]) {
    const [hp, att] = unit.parasiticAdd;
    const share = (value: number): number => Math.ceil((value * percent) / 100);
    const isStrong = hp > 0 && att > 0;
    const record = {
      name: 'parasiticgrass',
      cultivateLV: unit.parasiticStar,
      baseData: isStrong ? { hp: share(hp), att: share(att) } : null,
      isHaveGuoKe: isStrong && unit.isHaveGuoKe_forever,
      isHaveGuoKe_forever: isStrong && unit.isHaveGuoKe_forever,
    } as const;
    yield* unit.ZhaoHuan(unit.place, [record], { ...inPlace, as: 'parasitic_summon', isRevival: true });
  },

  [FoodType.suckBlood](unit, [, percent = 0], param) {
    const { realAtt } = param as AttackResult;
    const room = unit.beginFightHpAndAtt.hp - unit.getHp();
    const hp = Math.max(0, Math.min(room, Math.floor((realAtt * percent) / 100)));
    unit.useUpFood(FoodType.suckBlood);
    const [usesLeft = 0] = unit.getFoodData(FoodType.suckBlood)?.parameter ?? [];
    luncherTalentWithId(unit, PlantTalentType.XiXue, { hp, subType: usesLeft });
  },

  *[FoodType.KuWei](unit, [ofAtt = 0, ofHp = 0], param) {
    unit._removeBuffState(FoodType.KuWei, BuffType.Temp);
    const target = struckBy(unit, param);
    if (!target || target.isBoss) return;
    const bells = (): number => Number(target.getFoodDataIsHaveType(FoodType.goldenbellcover));
    const before = bells();
    const att = Math.floor((target.getAtt() * ofAtt) / 100);
    const hp = target.blight(unit, Math.floor((target.getHp() * ofHp) / 100));
    luncherTalentWithId(unit, PlantTalentType.KuWei, {
      targets: [target],
      hp: -hp,
      att: -att,
      subType: before - bells(),
    });
    if (target.isDie) yield* target.chuSi(unit);
  },

  *[FoodType.extinguisher](unit, _, param) {
    const target = struckBy(unit, param);
    if (!target?.isHaveZhongDuBuff() || target.isBoss || target.plantType === ActionPlant.towerMonsterPepper) return;
    yield* unit.luncherExtinguisher(target);
  },
};

/** What eaten foods, and states of their kind, do in a fight. */
export const foodActions = topic({
  *launchingFoodSkill({ foodState, parameter }: FoodState, param: unknown): Steps {
    if (!this.isHaveSilence()) yield* acts[foodState]?.(this, parameter ?? [], param) ?? [];
    else if (foodState === FoodType.suckBlood || foodState === FoodType.xiguazi) this.useUpFood(foodState);
  },

  /** Takes one use from a state that the unit has for this fight. */
  useUpFood(state: FoodType): void {
    this._removeTempStepSputteringBuff(state, 0);
    this.refreshUI();
  },

  /** Sends a storm from one target to the next. */
  *luncherLongJuanFeng(targets: readonly Plant[], harm: number): Steps {
    const over = this.battle.recorder?.begin({ unit: this, type: 'longjuanfeng', plan: { targets } });
    const look = 'longjuanfengEff';
    this.sound('fruit/longjuanfeng');
    this.effect(look);
    yield this.strikeAlong(targets, harm, look);
    over?.();
  },

  *luncherExtinguisher(target: Plant): Steps {
    const over = this.battle.recorder?.begin({ unit: this, type: 'fire_extinguishing', plan: { targets: [target] } });
    yield this.battle.stage.shot(this, target, { look: 'extinguisher', seconds: 0.3 });
    this.sound('fruit/extinguisher');
    yield 0.25;
    target.removeZhongDuBuff(true);
    yield 0.25;
    over?.();
  },

  /**
   * Returns the health that withering takes. Shell, golden bell and shield stop it as they stop a hit; shell and bell
   * break even if the unit has too little health to lose any.
   */
  blight(source: Plant, harm: number): number {
    if (this.checkUseGoldenbellcover(source, true)) return 0;
    if (this.isHaveGuoKeBuff()) {
      this.removeGuoKeBuff();
      return 0;
    }
    if (harm <= 0) return 0;
    const left = Math.max(0, this._reduced(harm));
    const absorbed = Math.min(this._protectHP, left);
    this._protectHP -= absorbed;
    return this.limitBlight(left - absorbed);
  },
});
