import { type Node, ProgressBar, wait } from '#engine';
import { GameFighting_Level } from '#src/battle/fight/GameFighting_Level';
import { EIconPic } from '#src/enums/pictures';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';
import { Bossskill_Config } from '#src/tables/configs';
import { setText } from '#src/ui/kit/fill';
import { BossSkills } from '../skills/BossSkills';
import { WorldBossMgr } from '../WorldBossMgr';

const GROUND = 6;
/** Seconds for which a player sees the result before more lives are offered. */
const READING = 0.9;
/** Longest wait for the server to tell what the others have left of the boss. */
const PATIENCE_MS = 3000;
/** The x of the player's name, which stands where other modes show a head. */
const NAME_AT = -130;

/** A round against the boss whom all players strike. */
export class GameFighting_worldBoss extends GameFighting_Level {
  static override readonly className: string = 'GameFighting_worldBoss';

  private _mgr = WorldBossMgr.Inst;
  /** Settled once it is known whether the boss still stands after the last fight. */
  private _heard: Promise<unknown> = Promise.resolve();

  private get _plate(): Node {
    return this.node.need('boss');
  }

  override onLoad(): void {
    super.onLoad();
    // The boss has a plate of its own.
    this.gameUINode.need('right').active = false;
    const own = this._head(true);
    own.need('headIcon').active = false;
    for (const name of ['name', 'teamtype']) own.need(name).x = NAME_AT;
    gg.eventManager.on('UpdateWorldBossHarm', this._updateHarm, this);
    gg.eventManager.on('UpdateWorldBossHp', this._strengthChanged, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    gg.eventManager.offTarget(this);
  }

  override initGameMap(): void {
    this.initBossGameMap(GROUND);
  }

  override playFightBgm(): void {
    gg.audioMgr?.playBgm('main/BossBGM');
  }

  override refreshFightRoundUI(): void {
    setText(this.gameUINode.need('top/roundNum'), `第${gg.gameMgr.getRound()}局`);
  }

  /** The player is only named. */
  override initHeadInfo(): void {
    setText(this._head(true).need('name'), this.nameOf(vq_common.mpsdk.userinfo?.nickName));
  }

  override refreshPlayerInfo(): void {
    super.refreshPlayerInfo();
    this.showSchool(true, true);
    const { bossRow, worldBossInfo } = this._mgr;
    const plate = this._plate;
    setText(plate.need('name'), Bossskill_Config.getDataByKey(worldBossInfo.bossType, 'bossid')?.cardname ?? '');
    if (bossRow) {
      loadIconSprite(plate.need('head'), gg.gameMgr.getPlantPicPath2(bossRow.ID, EIconPic.worlBoss_head) ?? '');
      this.node.need('skills').needComponent(BossSkills).init(bossRow);
    }
    this._updateBossHPAndAtt();
    this._updateHarm(worldBossInfo.myHarm);
  }

  private _updateHarm(harm: number): void {
    setText(this.node.need('harm'), `当前伤害: ${harm}`);
  }

  /** Redraws the boss's strength a moment later: the event comes before the change, and often several times at once. */
  private _strengthChanged(): void {
    this.scheduleOnce(this._updateBossHPAndAtt);
  }

  private _updateBossHPAndAtt(): void {
    const boss = this._mgr.getWorldBossPlant();
    if (!boss) return;
    const hp = Math.max(0, boss.getHp());
    const plate = this._plate;
    setText(plate.need('hp'), hp);
    plate.need('hp').needComponent(ProgressBar).progress = hp / Math.max(1, this._mgr.worldBossInfo.bossTotalHP);
    setText(plate.need('att'), boss.getAtt());
  }

  override beginFight(): void {
    super.beginFight();
    const { gameMgr } = gg;
    const row = gameMgr.battle.getAllPlants().flatMap((unit) => {
      if (!unit) return [];
      const { eatFoodData, plantType } = unit;
      return [plantType, unit._platData.lv, JSON.stringify(eatFoodData), unit.getAtt(), unit.getHp()].join();
    });
    const sunshine = [gameMgr.getJBNum(), this._mgr.costJBNum, gameMgr.RoundGetYgNum > 0 ? 1 : 0];
    this._mgr.costJBNum = 0;
    this._mgr.report(ReportDef.P24210, [...sunshine, ...row].join('_'));
  }

  override fightOver(livesLost: number, type: RoundResult): void {
    super.fightOver(livesLost, type);
    this._mgr.report(ReportDef.P24211, this._mgr.reportParma3(this._mgr.roundHarm, gg.userMgr.worldBoss_TenRoundHarm));
    this._mgr.requestSyncHarm();
    // Others strike the boss, too: it may have fallen during the fight.
    this._heard = Promise.race([this._mgr.follow(), wait(PATIENCE_MS)]);
  }

  /** Ends the round. A player without lives is offered more, once, as long as there can be another round. */
  override emitGameOverEvent(type: RoundResult, failLose: number): void {
    const over = (): void => super.emitGameOverEvent(type, failLose);
    const { gameMgr } = gg;
    const isOut = type !== RoundResult.won && gameMgr.getLifeNum() <= 0;
    if (isOut && gameMgr.resurgence === 0) this.scheduleOnce(() => void this._offerRound(type, over), READING);
    else over();
  }

  private async _offerRound(type: RoundResult, over: () => void): Promise<void> {
    await this._heard;
    if (!this.isValid) return;
    const { bossHP, endTimes } = this._mgr.worldBossInfo;
    if (bossHP <= 0 || vq_common.servertime.now >= endTimes) {
      over();
      return;
    }
    this._mgr.report(ReportDef.P24215, this._mgr.reportParma3(gg.userMgr.worldBoss_TenRoundHarm));
    this._offerLives(type, over);
  }

  /** Leaves the fight and takes back its damage: it will be fought again from the start. */
  override _leave(): void {
    this._mgr.takeBackHarm();
    super._leave();
  }
}
