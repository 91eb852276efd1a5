import { type ClickEvent, ClipPlayer, WHITE } from '#engine';
import { unlockWords } from '#src/battle/run/featureUnlocks';
import { gg } from '#src/framework/gg';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { SubPkgMgr } from '#src/start/packages/SubPkgMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { setText } from '#src/ui/kit/fill';
import { type ChallengeEntry, Standing } from './ChallengeEntry';
import { entries } from './entries';

const SOON = '敬请期待';
/** Colour of the picture of a mode that is closed. */
const DARK = 0x585858;
const panel = PanelConfigs.CopyActivityEntrance;

function standing(entry: ChallengeEntry): Standing {
  const { unLock, unLockNum } = gg.gameMgr.checkProUnlock(entry.feature);
  if (unLockNum === -1 || entry.closed?.()) return Standing.missing;
  if (!unLock) return Standing.locked;
  return (entry.isLive?.() ?? true) ? Standing.live : Standing.waiting;
}

/** The hub of the modes that challenge the player's whole collection. */
export class CopyActivityEntrance extends BaseClass {
  static override readonly className: string = 'CopyActivityEntrance';

  override async show({ onShowed }: ShowRequest): Promise<void> {
    onShowed();
    if (!this.isValid) return;
    gg.audioMgr?.playBgm('main/challengeBGM');
    gg.eventManager.on('UpdateWorldBossCountDown', this._draw, this);
    gg.eventManager.on('WorldBossClose', this._draw, this);
    gg.eventManager.on('PeakBattleStateChange', this._draw, this);
    gg.eventManager.on('OnUpdateRedPot', this._draw, this);
    gg.eventManager.on('TransskyUpdate', this._loadAll, this);
    gg.eventManager.on('ServerIsBack', this._loadAll, this);
    this._draw();
    this._loadAll();
    await gg.tzUtils.playCommonOpenPageAni(this);
    // All that starts from here needs it.
    SubPkgMgr.Inst.preLoadSub(BundleConfigs.ResLaterLoad);
    if (this.isValid) ViewMgr.Inst.showNextGUide();
  }

  private _loadAll(): void {
    for (const entry of entries) void this._load(entry);
  }
  private async _load(entry: ChallengeEntry): Promise<void> {
    if (standing(entry) < Standing.waiting) return;
    await entry.load?.();
    if (this.isValid) this._draw();
  }

  private _draw(): void {
    for (const entry of entries) {
      const card = this.node.need(`content/${entry.name}`).descendant('dtu')!.parent!;
      const state = standing(entry);
      const isOpen = state >= Standing.waiting;
      card.need('dtu/shine').active = state === Standing.live;
      const living = card.need('dtu/living');
      living.need('picture').tint = isOpen ? WHITE : DARK;
      const clips = living.needComponent(ClipPlayer);
      if (state !== Standing.live) clips.stop();
      else if (!clips.isPlaying) clips.play();
      card.need('closed').active = !isOpen;
      const { unLockNum, unLockType } = gg.gameMgr.checkProUnlock(entry.feature);
      const condition = `开启条件 ${unLockNum}${unlockWords[unLockType]}`;
      setText(card.need('closed/plate/why'), state === Standing.locked ? condition : SOON);
      card.need('told').active = isOpen;
      setText(card.need('told/tip'), (isOpen && entry.tip?.()) || '');
      setText(card.need('told/numLable'), (isOpen && entry.text?.()) || '');
      card.need('red').active = isOpen && !!entry.isRed?.();
    }
  }

  _onBtEnter(_event: ClickEvent, name: string): void {
    const entry = entries.find((one) => one.name === name)!;
    const state = standing(entry);
    if (state === Standing.missing) gg.tzUtils.showToast(entry.closed?.() ?? SOON);
    else if (state === Standing.locked) gg.tzUtils.showToast(gg.gameMgr.checkProUnlock(entry.feature).tip);
    else {
      if (entry.isQuiet) this._onBtSound();
      // Only the tutorial of the boss challenge goes on after this tap.
      if (entry.name === 'boss') ViewMgr.Inst.hideGuideNode();
      else ViewMgr.Inst.hideGuidPanel();
      const leave = (): void => gg.panelRouter.hide({ panel });
      if (entry.enter) entry.enter(leave);
      else ViewMgr.Inst.showResViewWindow(entry.panel, (error) => !error && leave());
    }
  }

  _onBtClose(): Promise<void> {
    gg.audioMgr?.stopBgm();
    return fadeAway(panel, () => gg.audioMgr?.playBgm('main/BJBGMMAIN'));
  }
}
