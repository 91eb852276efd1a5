import { services } from '#engine';
import { single } from '#src/framework/single';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { GameSettingModel, GameSettingModule } from '../storage/GameSetting';

const address = (path: string): string => `${platform.cdnSound}${path}.mp3`;

/** Whether the runtime has a sound layer of its own; the others play through the engine. */
const isMiniGame = (): boolean => vq_adapter.inst.onWx() || vq_adapter.inst.onTt() || vq_adapter.inst.onQQ();

/** Music and effects by short paths such as "main/mainBtn", as the player's settings allow. */
export class AudioMgr {
  static get Inst(): AudioMgr {
    return single(AudioMgr);
  }

  /** Path of the music that was asked for last; kept while music is off or stopped. */
  cururl = '';
  private _sounding = '';
  /** Effects that `bringEffects` has loaded or is going to load. */
  private readonly _brought = new Set<string>();

  initBgm(): void {}

  /** Plays a path's music unless it is playing already. Without a path, the music asked for last begins anew. */
  playBgm(path?: string, loop = true): void {
    if (path && path === this._sounding) return;
    if (path) this.cururl = path;
    if (!this._settings.musicSwitch || !this.cururl) return;
    this.stopBgm();
    if (!path) services.audio.rewindMusic();
    this._sounding = this.cururl;
    vq_common.sound.playBGM(address(this.cururl), loop);
  }

  stopBgm(): void {
    this._sounding = '';
    vq_common.sound.stopBGM();
  }

  /** Plays an effect. `stoppable` and `loop` only count on the mini-game runtimes, `spare` nowhere. */
  async playEffect(path: string, stoppable = false, loop = false, spare = false): Promise<void> {
    if (this._settings.soundSwitch) vq_common.sound.playEffect(address(path), stoppable, loop, spare);
  }

  /** Loads effects ahead, so that they don't come too late the first time. Each waits until nothing else is loading. */
  async bringEffects(paths: readonly string[]): Promise<void> {
    const bring = async (path: string): Promise<void> => {
      if (this._settings.soundSwitch) await vq_common.sound.bringEffect(address(path));
      else this._brought.delete(path);
    };
    const missing = paths.filter((path) => !this._brought.has(path));
    for (const path of missing) this._brought.add(path);
    for (const path of missing) await services.whenQuiet(() => bring(path), true);
  }

  stopEffect(): void {
    if (vq_adapter.inst.onWx()) vq_common.sound.stopEff();
  }

  stopAllEffect(): void {
    if (isMiniGame()) vq_common.sound.stopEff();
    else services.audio.stopEffects();
  }

  /** The caller has to save the settings, also after `setEffVolume`. */
  setBGMVolume(volume: number): void {
    const settings = this._settings;
    if (volume === settings.musicVolume) return;
    settings.musicVolume = volume;
    if (isMiniGame()) vq_common.sound.setMusicVolume(volume);
    else services.audio.setMusicVolume(volume);
  }

  setEffVolume(volume: number): void {
    const settings = this._settings;
    if (volume === settings.soundVolume) return;
    settings.soundVolume = volume;
    if (isMiniGame()) vq_common.sound.setSoundVolume(volume);
    else services.audio.setEffectVolume(volume);
  }

  resumeAll(): void {
    if (isMiniGame()) vq_common.sound.resumeAll();
    else services.audio.resumeAll();
  }

  private get _settings(): GameSettingModel {
    GameSettingModule.data ??= new GameSettingModel();
    return GameSettingModule.data;
  }
}
