import { topic } from './topic';

/** Clears all that a unit had for one fight only. */
export const fightReset = topic({
  clearTempData(): void {
    const { battle } = this;
    this.attHpEffect = 0;
    this.spider_harm_times = { times: 0, validCount: 1 };
    this.bewitchCount = 0;
    this.poisonCount = 0;
    this.talentSkillParam = '';
    this._protectHP = 0;
    this._death_mark = 0;
    this._fire_mark = { count: 0, extraAtt: 0 };
    this.freePlant();
    this.clearBuffTeampData();
    this._beizhanSkillCount = 0;
    this._skillTimes = 0;
    this._attOverCb = [];
    this._lentAtt = 0;
    this.clearOther();
    this._removeEatTmpNumToSuperPlant();
    this._playedDiaolin = false;
    this.removeZhongDuBuff(true, false);
    // In computed fights the server says who has a shell.
    if (!battle.isFightFromServer()) this.removeGuoKeBuff(0, { isSeen: false, tells: false });
    this._isHaveBurning = false;
    this._isHaveBlooding = false;
    this.silenceRound = 0;
    this.checkDie();
    this._tmpBuffData = [];
    this.clearSDNum();
    battle.stage.skeleton(this, 'idle', 0);
    this._checkGuoKe_forever();
    this.unfreeAtkNum = 0;
    if (this.agaveSputtering) this.removeAgaveSputteringBuff(true);
    this.setBeginFightHpAndAtt(0, 0);
    battle.stage.refresh(this);
  },
});
