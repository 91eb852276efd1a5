import { type ClickEvent, Label, RichText, VirtualList } from '#engine';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { succeeds } from '#src/network/requests/succeeds';
import { RuneMgr, RuneOperateSelectType } from '#src/player/runes/RuneMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isFree, type OwnedRune } from '#src/tables/rows/runes';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { color } from '#src/ui/kit/look';
import { setTitle } from '#src/ui/kit/windows';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';
import { CustomList } from '#src/ui/widgets/CustomList';
import { fillRune } from './runeCell';
import { byWorth, nameOf, strengthOf, wordsOf } from './runeFacts';

export interface RuneOperateData {
  type: RuneOperateSelectType;
  incrementId?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    runeOperate: RuneOperateData;
  }
}

/** At most this many runes are named in the question before they are lost. */
const NAMED = 3;

/** Raises a rune by its copies, or breaks runes down for what others need. */
export class RuneOperate extends PopupPanel<RuneOperateData> {
  static override readonly className: string = 'RuneOperate';
  protected override readonly panel = PanelConfigs.runeOperate;

  private _isRaising = true;
  /** Ids of the chosen runes: one to raise, or all that are to be broken down. */
  private readonly _chosen = new Set<number>();
  /** Whether the server's answer is awaited. */
  private _isBusy = false;

  protected override fill(data?: RuneOperateData): void {
    this._isRaising = data?.type !== RuneOperateSelectType.consume;
    setTitle(this.content.need('titlePlate/title').needComponent(Label), this._isRaising ? '符文升级' : '符文分解');
    this.$('_raise')!.active = this._isRaising;
    this.$('_break')!.active = !this._isRaising;
    const first = data?.incrementId ?? (this._isRaising ? this._runes[0]?.incrementId : undefined);
    if (first !== undefined) this._chosen.add(first);
    for (const event of ['UserRunExpChange', 'OnUserCoinChange', 'runeRedPoint'] as const)
      gg.eventManager.on(event, this._draw, this);
    this._draw();
  }

  /** The runes to choose from. A worn rune has to be taken off before it can be broken down. */
  private get _runes(): OwnedRune[] {
    const runes = RuneMgr.INST.owned.sort(byWorth);
    // To break down, the least valuable come first, so that no careless tap takes the best.
    return this._isRaising
      ? runes.filter((rune) => !RuneMgr.INST.isRuneMaxLevel(rune))
      : runes.filter(isFree).reverse();
  }

  private _draw(): void {
    const runes = this._runes;
    fillList(this.$('_runes', VirtualList), runes, (cell, rune) => {
      fillRune(cell, rune, this._chosen.has(rune.incrementId));
    });
    setText(this.$('_note'), runes.length > 0 ? '' : this._isRaising ? '没有可升级的符文' : '没有可分解的符文');
    if (this._isRaising) this._drawNextLevel();
    else this._drawAshes();
  }

  _onBtRune({ target }: ClickEvent): void {
    const id = this.getJs(target, 0)?.getData<OwnedRune>()?.incrementId;
    if (id === undefined || this._isBusy) return;
    if (this._isRaising) this._chosen.clear();
    if (!this._chosen.delete(id)) this._chosen.add(id);
    this._draw();
  }

  // Raising a rune by a level

  private get _rune(): OwnedRune | null {
    const [id] = this._chosen;
    return id === undefined ? null : RuneMgr.INST.getRuneByIncrementId(id);
  }

  private _drawNextLevel(): void {
    const rune = this._rune;
    const page = this.$('_raise')!;
    page.active = !!rune;
    if (!rune) return;
    const { id, level } = rune;
    const next = RuneMgr.INST.getRuneSkill(id, level + 1);
    fillRune(this.$('_shown')!.needComponent(BaseClass), rune);
    setText(this.$('_name'), nameOf(rune));
    setText(this.$('_levels'), next ? `Lv${level} → Lv${level + 1}` : `Lv${level} 已满级`);
    const [now, then] = [strengthOf(id, level), strengthOf(id, level + 1)];
    const grown = (before: number, after: number): string =>
      next && after > before ? `${before} → ${after}` : `${before}`;
    setText(this.$('_strength'), `攻击 ${grown(now.att, then.att)}   生命 ${grown(now.hp, then.hp)}`);
    this.$('_words', RichText)!.text = wordsOf(id, next ? level + 1 : level);
    this.$('_prices')!.active = this.$('_btRaise')!.active = !!next;
    if (!next) return;
    this._drawPrice('copies', RuneMgr.INST.copiesOf(rune).length, next.lvUp);
    this._drawPrice('exp', gg.userMgr.getUserRuneExp(), next.lvExp);
    this._drawPrice('gold', gg.userMgr.JB, next.lvMoney);
  }

  private _drawPrice(name: string, have: number, need: number): void {
    const label = this.$('_prices')!.need(name).need('label').needComponent(Label);
    label.text = `${have}/${need}`;
    label.color = have >= need ? color.ink : color.red;
  }

  async _onBtRaise(): Promise<void> {
    const rune = this._rune;
    const next = rune && RuneMgr.INST.getRuneSkill(rune.id, rune.level + 1);
    if (!rune || !next || this._isBusy) return;
    // The least valuable copies go.
    const copies = RuneMgr.INST.copiesOf(rune)
      .sort((a, b) => byWorth(b, a))
      .slice(0, next.lvUp);
    const wearer = gg.userMgr.getOwnPlant(rune.wornPlantId);
    const missing =
      (copies.length < next.lvUp && '相同符文数量不足') ||
      (gg.userMgr.getUserRuneExp() < next.lvExp && '符文经验不足') ||
      (gg.userMgr.JB < next.lvMoney && '金币不足') ||
      (wearer && wearer.level < next.minStar && `佩戴的精灵需要达到${next.minStar - 1}星`);
    if (missing) {
      gg.tzUtils.showToast(missing);
      return;
    }
    if (!(await mayLose(copies))) return;
    const ids = copies.map(({ incrementId }) => incrementId);
    if (!(await this._ask((done, fail) => RuneMgr.INST.requestUpgrade(rune.incrementId, ids, done, fail)))) return;
    gg.audioMgr?.playEffect('other/upgradeStar1');
    gg.tzUtils.showToast('升级成功');
  }

  // Breaking runes down

  private _drawAshes(): void {
    const chosen = [...this._chosen].flatMap((id) => RuneMgr.INST.getRuneByIncrementId(id) ?? []);
    const rewards = new Map<number, ServerReward>();
    for (const { id, level } of chosen) {
      const row = RuneMgr.INST.getRuneSkill(id, level);
      for (const reward of [row?.exp, row?.shard]) {
        if (!reward) continue;
        const rewardNum = (rewards.get(reward.detailRewardType)?.rewardNum ?? 0) + reward.rewardNum;
        rewards.set(reward.detailRewardType, { ...reward, rewardNum });
      }
    }
    setText(this.$('_count'), `已选择 ${chosen.length} 个符文`);
    fillRewards(this.$('_rewards', CustomList), [...rewards.values()]);
  }

  async _onBtBreak(): Promise<void> {
    const ids = [...this._chosen];
    if (this._isBusy) return;
    if (ids.length === 0) {
      gg.tzUtils.showToast('请先选择符文');
      return;
    }
    if (!(await mayLose(ids.flatMap((id) => RuneMgr.INST.getRuneByIncrementId(id) ?? [])))) return;
    await this._ask((done, fail) => {
      const gone = (rewards: readonly ServerReward[]): void => {
        this._chosen.clear();
        ViewMgr.Inst.getRewardWin(rewards, '符文分解');
        done();
      };
      RuneMgr.INST.requestDecompose(ids, gone, fail);
    });
  }

  private async _ask(request: Parameters<typeof succeeds>[0]): Promise<boolean> {
    this._isBusy = true;
    const isDone = await succeeds(request);
    this._isBusy = false;
    if (this.isValid) this._draw();
    return isDone;
  }
}

/** Asks before raised runes are lost: hardly anything of what they cost comes back. */
async function mayLose(runes: readonly OwnedRune[]): Promise<boolean> {
  const raised = runes.filter(({ level }) => level > 1).sort(byWorth);
  if (raised.length === 0) return true;
  const names = raised.slice(0, NAMED).map((rune) => `${nameOf(rune)} Lv${rune.level}`);
  const others = raised.length > NAMED ? `等${raised.length}个符文` : '';
  return agrees(`将失去已升级的${names.join('、')}${others}，是否继续？`, { loss: 'left' });
}
