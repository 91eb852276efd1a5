import { RichText } from '#engine';
import { GamePlay } from '#src/battle/prepare/GamePlay';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { prefabs } from '#src/framework/loading/prefabs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { getPlantSkillShow } from '#src/framework/text/plantSkills';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { fitText, lightMarks, setText } from '#src/ui/kit/fill';
import { ChallengeBossMgr, LEAVING } from '../ChallengeBossMgr';
import { bossPicture, difficultyOf } from '../levels';

const SKILL_HEIGHT = 150;
const skillColors = { nomalColor: '#5a3b1a', tagColor: '#e24e2d' };

/** The preparation against the boss of a level: a rich shop from the start, and the same sunshine every time. */
export class GamePlay_ChallengeBoss extends GamePlay {
  static override readonly className: string = 'GamePlay_ChallengeBoss';

  override needCheckWindowOb: Record<string, boolean>[] = [];

  override onLoad(): void {
    super.onLoad();
    // Nobody has to be scouted, no victories are counted, and lives are a row of hearts.
    for (const name of ['watchPreNode', 'buffCards', 'leftBtn']) this.mainNode.need(name).active = false;
  }

  override getGameFightUrl(): string {
    return prefabs.game_ChallengeBoss;
  }
  override updateWatchPreState(): void {}
  override showCurrentOpenAni(): boolean {
    return false;
  }
  /** Every place of the shop is open. */
  override refreshUnlockNode(): void {}

  override initData(): void {
    super.initData();
    this.initBossInfoNode();
  }

  /** Changes of the sunshine aren't told: each preparation begins with the same amount. */
  override refreshMainTop(): void {
    setText(this.mainNode.need('topYg'), gg.gameMgr.getJBNum());
    this.initUnLockTip();
    lightMarks(this.mainNode.need('lives/hearts'), gg.gameMgr.getLifeNum());
  }

  initBossInfoNode(): void {
    const { cfg } = gg.gameMgr.getChallengeBoss();
    if (!cfg) return;
    const id = Number(cfg.skill);
    const { att, hp } = gg.gameMgr.getCultivatePlantInfo(id, 1, cfg.condition);
    const head = this.mainNode.need('bossHeadNode');
    loadIconSprite(head.need('bossSP'), bossPicture(cfg));
    setText(head.need('attack'), att);
    setText(head.need('hp'), hp);
    const message = this.mainNode.need('bossMessageNode');
    message.active = false;
    setText(message.need('bossName'), cfg.bossName);
    setText(message.need('gkNum'), `${cfg.checkpointName}${difficultyOf(cfg)}`);
    const skill = message.need('skill').needComponent(RichText);
    skill.text = getPlantSkillShow(id, 1, false, skillColors, undefined, cfg.condition);
    fitText(skill, SKILL_HEIGHT);
  }

  onBtBossInfo(): void {
    gg.audioMgr?.playEffect('main/mainBtn');
    const message = this.mainNode.need('bossMessageNode');
    message.active = !message.active;
  }

  override hideAll(): void {
    super.hideAll();
    this.mainNode.need('bossMessageNode').active = false;
  }

  override onFristEnterShow(): void {
    if (gg.gameMgr.isPreparationDue) gg.gameMgr.beginPreparation();
    gg.gameMgr.setOpenAniOver(true);
  }

  /** No offers here: neither to keep sunshine for the next round, nor to get sunshine that is missing. */
  override showSaveLife(): void {
    this.onStartClick(false);
  }
  override showenoughView(): void {}

  override plantToMain(done?: () => void): void {
    const { gameMgr } = gg;
    gameMgr.setJBNum(gameMgr.getDefaultJbNum(gameMgr.getGameMode()));
    super.plantToMain(done);
  }

  /** Returns to the shop. A fight that ends the run leaves the battle without calling this. */
  override showReusltPanel(): void {
    this.returnToShop();
  }

  // Leaving

  override aniOverBackMain(then?: (() => void) | null): void {
    super.aniOverBackMain(then, { muteEmitBackMain: true });
  }

  override onBtnBack(): void {
    if (!this.isCanCLick || !gg.gameMgr.getLocalInitOver()) return;
    const text = { content: LEAVING, leftStr: '是', rightStr: '否', titleStr: '提示' };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { text, loss: 'left', fn: () => this._leave() });
  }

  private _leave(): void {
    if (!this.isValid || !this.isCanCLick) return;
    gg.userMgr.guide_for_unforce = false;
    this.gameFightCom?.resumGame();
    this.isCanCLick = false;
    gg.audioMgr?.playEffect('main/mainBtn');
    vq_common.platform.stopRecordVideo();
    ChallengeBossMgr.Inst.backToMain();
  }
}
