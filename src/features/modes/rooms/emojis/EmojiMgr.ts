import type { Plant } from '#src/battle/units/Plant';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { EmojiClient_Config, EmojiTrigger_Config } from '#src/tables/configs';
import type { EmojiClientRow, EmojiTriggerRow } from '#src/tables/rows/player';
import { PVPMgr } from '../PVPMgr';

/** Moments of a fight; some emojis of robots depend on them. */
export enum PVP_BATTLE_STATE {
  FIGHTSTART = 1,
  FIGHTING = 2,
  FIGHTOVER = 3,
}

/** The fight on the screen: shows an emoji, and says when it is over. */
export interface EmojiStage {
  showEmoji(isLeft: boolean, row: EmojiClientRow): Promise<void>;
}

interface Known {
  unit: Plant;
  isLeft: boolean;
  plantType: number;
  hp: number;
  att: number;
}

const USES = 'showEmojiData';
const MOMENT = 1;
const REPLY = 2;
/** Rules about a clear lead ask for at least this many more living units on one side. */
const LEAD = 2;

const read = (text: string): readonly number[] => JSON.parse(text || '[0]') as number[];
const allows = (list: readonly number[], value: number | undefined): boolean =>
  list.includes(0) || (value !== undefined && list.includes(value));
/** Whether the player's lead fits a rule: 1 asks for more than the robot has, 2 for less, other values allow any. */
const fits = (rule: number, lead: number, least = 1): boolean =>
  rule === 1 ? lead >= least : rule === 2 ? lead <= -least : true;

const unitsOf = (isLeft: boolean): Plant[] => gg.gameMgr.battle.getAllPlants(isLeft).filter((unit) => unit !== null);
const alive = (isLeft: boolean): number => gg.gameMgr.battle.getAlivePlants(isLeft).length;
const highest = (isLeft: boolean): number => Math.max(0, ...unitsOf(isLeft).map((unit) => unit.getHp()));

/** Emojis in the fights of ranked rooms. A robot shows some by itself, and answers the player's. */
export class EmojiMgr {
  static get inst(): EmojiMgr {
    return single(EmojiMgr);
  }

  stage: EmojiStage | null = null;
  private _moment = PVP_BATTLE_STATE.FIGHTSTART;
  private _uses: Record<string, number> = {};
  /** How often each rule of the robot has shown an emoji in this fight. */
  private readonly _said = new Map<number, number>();
  private readonly _units = new Map<object, Known>();
  private readonly _busy = new Set<boolean>();

  constructor() {
    try {
      this._uses = (JSON.parse(gg.storage.getItem(USES) ?? '{}') as Record<string, number> | null) ?? {};
    } catch {
      gg.storage.removeItem(USES);
    }
  }

  /** How often the player has shown each emoji, by its id. */
  get showEmojiData(): Readonly<Record<string, number>> {
    return this._uses;
  }

  /** Notes both rows. Called once the units that fight stand in them. */
  initData(): void {
    for (const isLeft of [true, false])
      for (const unit of unitsOf(isLeft))
        this._units.set(unit, { unit, isLeft, plantType: unit.plantType, hp: unit.getHp(), att: unit.getAtt() });
  }
  resetData(): void {
    this._said.clear();
    this._units.clear();
  }

  /** Shows an emoji, unless that side is still showing another one. */
  async showEmoji(isLeft: boolean, row: EmojiClientRow | null): Promise<void> {
    const { stage } = this;
    if (!stage || !row || this._busy.has(isLeft)) return;
    this._busy.add(isLeft);
    await stage.showEmoji(isLeft, row);
    this._busy.delete(isLeft);
    if (!isLeft) return;
    this._uses[row.id] = (this._uses[row.id] ?? 0) + 1;
    gg.storage.setItem(USES, JSON.stringify(this._uses));
    if (this.stage === stage) this.triggerEmoji(row.id);
  }

  /** Called when the fight reaches another moment, at which a robot may show an emoji. */
  reach(moment: PVP_BATTLE_STATE): void {
    this._moment = moment;
    this.triggerEmoji();
  }

  /** A robot may answer an emoji of the player, or the death of a unit. */
  triggerEmoji(emoji = 0, fallen?: object): void {
    const { battlePVPData: robot } = PVPMgr.Inst;
    if (!this.stage || !robot?.robotState || robot.remainHp <= 0) return;
    const mode = emoji ? REPLY : MOMENT;
    const rules = EmojiTrigger_Config.GetDataList().filter(
      (rule) =>
        rule.TriggerMode === mode &&
        (rule.TriggerTime === 0 || rule.TriggerTime === this._moment) &&
        this._isDue(rule, emoji, fallen) &&
        rule.NumberTriggers > (this._said.get(rule.id) ?? 0) &&
        rule.NumberInterval >= Math.floor(Math.random() * 100),
    );
    const rule = rules[Math.floor(Math.random() * rules.length)];
    if (!rule || this._busy.has(false)) return;
    this._said.set(rule.id, (this._said.get(rule.id) ?? 0) + 1);
    void this.showEmoji(false, EmojiClient_Config.getDataByKey(rule.Result) ?? null);
  }

  private _isDue(rule: EmojiTriggerRow, emoji: number, fallen?: object): boolean {
    if (emoji && !read(rule.TriggerCondition1).includes(emoji)) return false;
    const last = gg.gameMgr.roundData.at(-1);
    const known = [...this._units.values()];
    const lead = known.filter(({ isLeft }) => isLeft).length - known.filter(({ isLeft }) => !isLeft).length;
    return (
      allows(read(rule.TriggerCondition2), last === undefined ? undefined : 3 - last) &&
      fits(rule.TriggerCondition3, highest(true) - highest(false)) &&
      allows(read(rule.TriggerCondition4), alive(true) + alive(false)) &&
      fits(rule.TriggerCondition5, lead) &&
      this._isMourned(rule, fallen) &&
      fits(rule.TriggerCondition7, alive(true) - alive(false), LEAD)
    );
  }

  /**
   * Whether the fallen unit fits the rule: 1 to 3 are about the player's units, 4 to 6 about the robot's. Of a row's
   * favourites, only the first one to fall counts.
   */
  private _isMourned({ PetID, TriggerCondition6: rule }: EmojiTriggerRow, fallen?: object): boolean {
    if (rule === 0) return true;
    const known = fallen && this._units.get(fallen);
    if (!known || known.isLeft !== rule <= 3) return false;
    const row = [...this._units.values()].filter(({ isLeft }) => isLeft === known.isLeft);
    if (rule % 3 === 1) {
      const favourites = row.filter(({ plantType }) => read(PetID).includes(plantType));
      return favourites.includes(known) && favourites.every(({ unit }) => unit === fallen || !unit.isDie);
    }
    return rule % 3 === 2 ? row.every(({ hp }) => hp <= known.hp) : row.every(({ att }) => att <= known.att);
  }
}
