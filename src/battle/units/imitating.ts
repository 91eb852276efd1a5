import type { BattleEvent } from '#src/battle/core/events';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import type { PlantClass } from './kinds';
import type { Plant } from './Plant';
import type { TalentParam } from './PlantTool';

/** Members that a unit takes over from its model. Its own values are kept until it stops imitating. */
const TAKEN = [
  '_selfCfgInfo',
  '_skillData',
  '_superNumData',
  'plantCategories',
  '_plantCategoriesName',
  'skillTime',
  'followsAhead',
  'actsAlone',
  'repeatsAlone',
] as const;

interface Role {
  kind: ActionPlant;
  /** The unit that is imitated; null once it is gone. */
  model: Plant | null;
  skin: number;
  own: Partial<Plant>;
  /** The names of members that only the imitated kind has. */
  added: readonly string[];
}

/** What a stored run keeps of an imitator. */
interface Kept {
  copyIndex?: number;
  selfSkillCount?: number;
  currentSkillCount?: number;
  /** What the imitated kind stores of its own. */
  carried?: unknown;
}

const NO_TALENT: TalentParam = { paramIntArr: [], talentLv: 0, talentType: '0', talentInfo: '' };

const classes = new Map<PlantClass, new (...facts: ConstructorParameters<PlantClass>) => Imitator>();

/** A unit that can take over the skill of another one. */
export interface Imitator extends Plant {
  imitate(model: Plant): void;
}

/** Returns the class of an imitator that has the skill of `Kind`; all else stays the imitator's own. */
export function imitator(Kind: PlantClass): new (...facts: ConstructorParameters<PlantClass>) => Imitator {
  const known = classes.get(Kind);
  if (known) return known;

  class Imitating extends (Kind as unknown as new () => Plant) implements Imitator {
    private _role: Role | null = null;
    private _imitations = 0;
    private _kept: Kept = {};

    /** Others hold references to the unit, so it changes its class and isn't replaced by a new object. */
    imitate(model: Plant): void {
      const { battle, tool } = this;
      const kind = model.getCopyActionType();
      const Model = battle.world.kinds.get(kind);
      const ways = new Model(battle, this.uuid);
      const added = Object.keys(ways).filter((name) => !(name in this));
      const own = Object.fromEntries(TAKEN.map((name) => [name, this[name]]));
      this._role = { kind, model, skin: model.skin, own, added };
      this._imitations = this._beizhanSkillCount;
      const row = { ...tool.getCfg(kind)!, rank: this._selfCfgInfo.rank, talentID: 0 };
      const { gories, name } = tool.getPlantCategoriesName(row.cardType);
      Object.assign(this, Object.fromEntries(added.map((member) => [member, ways[member as keyof Plant]])), {
        _selfCfgInfo: row,
        _skillData: tool.fixSkillArr(row),
        _superNumData: tool.fixSupserNumArr(row),
        plantCategories: gories,
        _plantCategoriesName: name,
        skillTime: ways.skillTime,
        followsAhead: ways.followsAhead,
        actsAlone: ways.actsAlone,
        repeatsAlone: ways.repeatsAlone,
      });
      Object.setPrototypeOf(this, imitator(Model).prototype);
      if (ways.getBeizhanMaxSkillCount.call(this) > 0) this._beizhanSkillCount = 0;
      this._changed();
    }

    private _stop(): void {
      const { added = [], own } = this._role ?? {};
      for (const name of added) Reflect.deleteProperty(this, name);
      Object.assign(this, own);
      Object.setPrototypeOf(this, this.battle.world.kinds.get(this.plantType).prototype);
      this._role = null;
      this._beizhanSkillCount = this._imitations;
      this._changed();
    }

    private _changed(): void {
      this.battle.side(this.isLeft).trammelsMgr.update();
      this.refreshUI();
    }

    override beforeRowEvent({ eventTime, plant }: BattleEvent): void {
      const model = this._role?.model;
      if (!model) return;
      const isGone = eventTime === SkillTime.Sell || eventTime === SkillTime.PlantTalentDel;
      if (isGone && plant === model) this._stop();
      else if (eventTime === SkillTime.SelfHeChengToDisappear && plant === model)
        this._role!.model = this.mates().find(({ plantType }) => plantType === model.plantType) ?? null;
      else if (eventTime === SkillTime.PlantSelfChangePos && !this.battle.getIsOnFight())
        if ((plant === this || plant === model) && this.ahead !== model) this._stop();
    }

    override getCopyActionType(): ActionPlant {
      return this._role?.kind ?? super.getCopyActionType();
    }
    override get skin(): number {
      return this._role?.skin ?? super.skin;
    }
    override getTalentParam(): TalentParam {
      return this._role ? NO_TALENT : super.getTalentParam();
    }
    /** The limit of the imitated skill or, without one, how often the unit may imitate: more once it is super. */
    override getBeizhanMaxSkillCount(): number {
      const own = this._role?.own._selfCfgInfo;
      return super.getBeizhanMaxSkillCount() || (own ? this.tool.getConfigM(own, this.isSuperPlant(), this.star) : 0);
    }
    override ownMark(): ReturnType<Plant['ownMark']> {
      return this._role ? { picture: 'buff_copy', count: 0 } : super.ownMark();
    }
    override clearOther(): void {
      super.clearOther();
      this._imitations = 0;
    }

    override getOtherData(): Kept {
      const { _beizhanSkillCount: currentSkillCount, _role: role } = this;
      if (!role) return { copyIndex: -1, selfSkillCount: currentSkillCount, currentSkillCount };
      const row = this.battle.getAllPlants(this.isLeft);
      const copyIndex = role.model ? row.indexOf(role.model) : -1;
      return { copyIndex, selfSkillCount: this._imitations, currentSkillCount, carried: super.getOtherData() };
    }
    override initOtherData(other: unknown): void {
      this._kept = other && typeof other === 'object' ? other : {};
      this._beizhanSkillCount = this._kept.currentSkillCount ?? 0;
    }
    override onRowReady(): void {
      const { copyIndex = -1, currentSkillCount = 0, selfSkillCount = 0 } = this._kept;
      const model = this.battle.getAllPlants(this.isLeft)[copyIndex];
      if (!model || model === this || this._role) return;
      this.imitate(model);
      this._goOn();
      this._imitations = selfSkillCount;
      this._beizhanSkillCount = currentSkillCount;
    }
    /** Called once `imitate` has changed the class, so that `super` is the imitated kind. */
    private _goOn(): void {
      if (this._kept.carried !== undefined) super.initOtherData(this._kept.carried);
    }
  }

  const made = Imitating as unknown as new (...facts: ConstructorParameters<PlantClass>) => Imitator;
  classes.set(Kind, made);
  return made;
}
