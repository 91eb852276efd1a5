import { Button, type ClickEvent, ClipPlayer, type Node, VirtualList, wait } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { guestOf } from '#src/framework/data/guests';
import { rewardCell, type ServerReward, toGoods } from '#src/framework/data/rewards';
import { growIn } from '#src/framework/effects/listEntrance';
import { setGrey } from '#src/framework/effects/looks';
import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { NewcomerStageRow, NewcomerTaskRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import type { OpenChoice } from '#src/ui/cells/fillRewards';
import type { RewardItemData } from '#src/ui/cells/RewardItemNew';
import { fillList, setProgress, setText } from '#src/ui/kit/fill';
import { openChoosePlantWin } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { choiceOf } from '#src/ui/popups/CommonChosePlantPopup/plantChoice';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { ChosenPlants } from '../choices/chosenPlants';
import { isOwned, LAST_STAGE, NewcomerReward, NewPlayerTaskNewMgr } from './NewPlayerTaskNewMgr';

interface NewcomerData {
  /** The task to begin with. */
  toIndex?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    newPlayerTaskNew: NewcomerData;
  }
}

const SOURCE = '新手任务奖励';
const GREEN = '#00a005';
const RED = '#e03020';
const CARD = ERewardTypes.card;
/** The plant that the first charge brings. */
const SOLD = ActionPlant.taozi;
/** Seconds between two stages. */
const PAUSE = 0.3;
/** Time after which the screen takes touches again, even if the window isn't open yet. */
const OPENING_MS = 1000;
const { alreadyGet, canGet, unmet } = ERewardState;
const { firstCharge } = PanelConfigs;

const cellOf = (reward: ServerReward) => {
  const guest = guestOf(reward);
  return rewardCell(guest ? { rewardType: CARD, detailRewardType: guest.plant, rewardNum: 1 } : reward);
};

/** What newcomers do next, and the plants that they gather. */
export class NewPalyerTaskNew extends PopupPanel<NewcomerData> {
  static override readonly className: string = 'NewPalyerTaskNew';
  protected override readonly panel = PanelConfigs.newPlayerTaskNew;

  /** Plants that the player has chosen as rewards, by task. */
  private readonly _plants = new ChosenPlants();
  /** Plants that the player has chosen for the end of a stage, by stage. */
  private readonly _wishes = new ChosenPlants();

  private get _chain(): NewPlayerTaskNewMgr {
    return NewPlayerTaskNewMgr.Inst;
  }

  override show(request: ShowRequest<NewcomerData>): void {
    gg.eventManager.on('CultivateNewUpdate', this._refresh, this);
    gg.eventManager.on('TransskyUpdate', this._draw, this);
    gg.eventManager.on('CloseCommonGotTips', this._teachOn, this);
    super.show(request);
  }

  /** The tutorial goes on once the window has opened, after each reward, and when the player leaves. */
  protected override appear(): void {
    const opened = new Promise<void>((resolve) => {
      playAnimalWindowOpen(this.content, () => {
        resolve();
        gg.audioMgr?.playEffect('other/overRewardOpen');
        this._teachOn();
      });
    });
    // A window that is taken away meanwhile never ends its animation.
    void gg.tzUtils.blockWhile(() => Promise.race([opened, wait(OPENING_MS)]));
  }

  protected override leave(): void {
    this._teachOn();
    super.leave();
  }

  private _teachOn = (): void => {
    if (this.isValid) ViewMgr.Inst.showNextGUide();
  };

  protected override fill(data?: NewcomerData): void {
    gg.storage.setItem('firstOpenNewPlayer', '1');
    this._draw();
    const { currentTask, tasks } = this._chain;
    const next = tasks.findIndex((task) => task === currentTask || this._isClaimable(task));
    const list = this.$('_tasks', VirtualList)!;
    list.scrollToRow(data?.toIndex ?? Math.max(0, next));
    growIn(list);
  }

  private _refresh(): void {
    this._draw();
    growIn(this.$('_tasks', VirtualList)!);
  }

  private _draw(): void {
    if (!this.isValid) return;
    this._drawTasks();
    const stage = this._chain.currentStage;
    if (stage) this._drawStage(stage);
  }

  /** Shows the stage after the one that has just been paid. Before the last one, the window closes for a moment. */
  private _turnStage(): void {
    if (this.isClosing) return;
    if (this._chain.currentStage?.id === LAST_STAGE) {
      this._draw();
      return;
    }
    playAnimalWindowClose(this.content, () => {
      this._draw();
      this.scheduleOnce(() => playAnimalWindowOpen(this.content), PAUSE);
    });
  }

  // Tasks

  private _isClaimable = ({ id }: NewcomerTaskRow): boolean => this._chain.isCanReceived(id, NewcomerReward.task);

  /** Whether a task is still locked: each of the first runs opens one. */
  private _isLocked({ id }: NewcomerTaskRow): boolean {
    return !this._chain.isUnlock(id) || gg.userMgr.getAllRoundNum() < id - 1;
  }

  private _drawTasks(): void {
    const chain = this._chain;
    fillList(this.$('_tasks', VirtualList), chain.tasks, (cell, task, i) => {
      const need = chain.getTaskRequirement(task.id);
      const done = chain.getCompleteNum(task.id);
      const state = chain.receivedState(task.id, NewcomerReward.task);
      const isLocked = this._isLocked(task);
      setText(cell.$('_title'), `任务${i + 1}`);
      const progress = `<color=${done >= need ? GREEN : RED}><size=22>${done}</size></color>/${need}`;
      setText(cell.$('_text'), `<b>${task.taskInfo.replace('n', String(need))}(${progress})</b>`);
      drawRewards([cell.$('_reward0')!, cell.$('_reward1')!], task.taskRewardList, this._plants.choiceOf(task.id));
      const trial = cell.$('_trial')!;
      trial.active = task.taskRewardList.some(guestOf);
      setGrey(trial, state === alreadyGet);
      for (const name of ['_reward0', '_reward1']) cell.$(name)!.need('taken').active = state === alreadyGet;
      const isGoing = isLocked || state === unmet;
      cell.$('_btGo')!.active = isGoing;
      cell.$('_mask')!.active = isLocked;
      cell.$('_btGet')!.active = !isGoing;
      cell.$('_btGet', PriceButton)!.offer = state === alreadyGet ? 'taken' : 'claim';
    });
  }

  _onBtGo({ target }: ClickEvent): void {
    const task = this.getJs(target)?.getData<NewcomerTaskRow>();
    if (!task) return;
    if (this._isLocked(task)) {
      gg.tzUtils.showToast(this._chain.isUnlock(task.id) ? '完成本局对战后解锁' : '请先完成上一个任务');
      return;
    }
    ViewMgr.Inst.goAdventure((error) => {
      if (!error) gg.panelRouter.hide({ panel: this.panel });
    });
  }

  async _onBtGet({ target }: ClickEvent): Promise<void> {
    const task = this.getJs(target)?.getData<NewcomerTaskRow>();
    if (!task) return;
    const choose = this._plants.ask(task.id, task.taskRewardList, () => this._draw());
    if (!this._isClaimable(task)) gg.tzUtils.showToast('奖励已领取');
    else if (choose) choose();
    else await this._claim(task.id, NewcomerReward.task, this._plants.of(task.id));
  }

  /** Claims a reward. The reward popup doesn't list guests, which introduce themselves. */
  private _claim(id: number, kind: NewcomerReward, plant?: number): Promise<void> {
    const take = async () => {
      const reply = await this._chain.getTaskReward(id, kind, plant);
      return (
        reply && { rewards: reply.rewardInfoBeans.filter((reward) => !guestOf(reward)), all: reply.rewardInfoBeans }
      );
    };
    const bought = ({ all }: { all: readonly ServerReward[] }): void => {
      const guest = all.map(guestOf).find(Boolean);
      if (!guest) return;
      const data = { plantID: guest.plant, isNewPlayerPage: true };
      ViewMgr.Inst.showResViewWindow(PanelConfigs.GotPlantNewPlayer, null, data, false, this._teachOn);
    };
    ViewMgr.Inst.hideGuideNode();
    const price = kind === NewcomerReward.video ? { video: eVideoPoint.newPlayerTask } : 'free';
    const then = kind === NewcomerReward.stage ? { closed: () => this._turnStage() } : { redraw: () => this._draw() };
    return buy({ price, take, bought, source: SOURCE, failed: this._teachOn, ...then }, this);
  }

  // The plants of the stage

  private _drawStage(stage: NewcomerStageRow): void {
    const level = (id: number): number => gg.userMgr.getOwnPlant(id)?.level ?? 0;
    const plants = stage.strategy
      .split('|')
      .map(Number)
      .toSorted((a, b) => level(b) - level(a));
    setText(this.$('_stage'), `第${stage.id}阶段`);
    setProgress(this.$('_gathered'), plants.filter(isOwned).length, plants.length);
    fillList(this.$('_plants', VirtualList), plants, (cell, id) => {
      const isMine = isOwned(id);
      const hasVideo = isForVideo(stage, id);
      const slot = cell.$('_btPlant#slot')!;
      const plant = { rewardType: CARD, detailRewardType: id, rewardNum: 1 };
      gg.gameMgr.initRewadItem({ ...rewardCell(plant), isClick: isMine }, slot.need('rewardItemNew'));
      slot.opacity = isMine ? 255 : hasVideo ? 150 : 100;
      slot.needComponent(Button).enabled = !isMine && hasVideo;
      cell.$('_owned')!.active = isMine;
      cell.$('_btPlant')!.active = !isMine && (hasVideo || id === SOLD);
      cell.$('_btPlant', PriceButton)!.offer = hasVideo ? { video: eVideoPoint.newPlayerTask } : 'go';
      pulse(cell.$('_btPlant', ClipPlayer)!, !isMine && hasVideo);
    });
    const [last] = stage.finallyRewardList;
    if (last) drawReward(this.$('_btWish')!, last, { chosen: this._wishes.of(stage.id), picture: portraitOf(last) });
    const offers: Readonly<Record<ERewardState, Offer>> = {
      [unmet]: { locked: '未完成' },
      [canGet]: 'claim',
      [alreadyGet]: 'taken',
    };
    const state = this._chain.isReceivedFinallyReward(stage.id);
    this.$('_btLast', PriceButton)!.show(offers[state], state === canGet ? '可领取' : undefined);
    pulse(this.$('_btLast', ClipPlayer)!, state === canGet);
  }

  async _onBtPlant({ target }: ClickEvent): Promise<void> {
    const plant = this.getJs(target)?.getData<number>();
    const stage = this._chain.currentStage;
    if (!plant || !stage) return;
    if (!isForVideo(stage, plant)) {
      if (vq_common.config.getUms_PayOpen()) ViewMgr.Inst.showResViewWindow(firstCharge, null, { id: plant });
      else gg.tzUtils.showToast('ios暂未开放');
      return;
    }
    this._chain.reportVideoAsked(stage.id);
    await this._claim(stage.id, NewcomerReward.video, plant);
  }

  /** Lets the player choose the plant that ends the stage. */
  _onBtWish(): void {
    const stage = this._chain.currentStage;
    const choice = stage?.finallyRewardList.find(leavesChoice);
    if (!stage || !choice || !this._mayEnd(stage)) return;
    const callback = (plant: number): void => {
      this._wishes.keep(stage.id, plant);
      this._draw();
    };
    const { rarity } = choiceOf(toGoods(choice));
    openChoosePlantWin({ rarity, num: choice.rewardNum, callback });
  }

  async _onBtLast(): Promise<void> {
    const stage = this._chain.currentStage;
    if (!stage || !this._mayEnd(stage)) return;
    const plant = this._wishes.of(stage.id);
    if (!plant && stage.finallyRewardList.some(leavesChoice)) gg.tzUtils.showToast('请选择自选精灵');
    else await this._claim(stage.id, NewcomerReward.stage, plant);
  }

  /** Whether the last reward of a stage can be claimed now. Otherwise the player is told why not. */
  private _mayEnd({ id }: NewcomerStageRow): boolean {
    const state = this._chain.isReceivedFinallyReward(id);
    if (state === unmet) gg.tzUtils.showToast('未达到领取条件');
    else if (state === alreadyGet) gg.tzUtils.showToast('已领取');
    return state === canGet;
  }

  _onBtGuide(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.gba);
  }
}

const isForVideo = ({ videoRewardList }: NewcomerStageRow, plant: number): boolean =>
  videoRewardList.some(({ detailRewardType }) => detailRewardType === plant);

/** Lets a button pulse for as long as there is something to claim. */
function pulse(motion: ClipPlayer, isClaimable: boolean): void {
  if (!isClaimable) motion.sample(0);
  else if (!motion.isPlaying) motion.play();
}

/** The whole figure of a plant; undefined for other rewards. */
const portraitOf = ({ detailRewardType, rewardType }: ServerReward): string | undefined =>
  rewardType === CARD ? gg.gameMgr.getPlantPicPath2(detailRewardType, EIconPic.plant_cultivate) : undefined;

/** Without `keep`, a tap on a reward that leaves a choice reaches the holder. */
function drawReward(
  holder: Node,
  reward: ServerReward,
  { chosen, keep, picture }: Partial<OpenChoice> & Pick<RewardItemData, 'picture'> = {},
): void {
  const cell = { ...cellOf(reward), picture };
  const choosing = leavesChoice(reward) && { chosen, chooseCardCallback: keep, isClick: !!keep };
  gg.gameMgr.initRewadItem({ ...cell, isPlantShowNum: cell.num > 1, ...choosing }, holder.need('rewardItemNew'));
}

/** Draws one reward in the middle, or two side by side. */
function drawRewards(holders: readonly Node[], rewards: readonly ServerReward[], choice: OpenChoice): void {
  for (const [i, holder] of holders.entries()) {
    const reward = rewards[i];
    holder.active = !!reward;
    holder.x = rewards.length > 1 ? (i - 0.5) * 78 : 0;
    if (reward) drawReward(holder, reward, choice);
  }
}
