import { vq_adapter } from '../vq_adapter';
import { vq_common } from '../vq_common';
import type { vq_sound_interface } from './SoundBackend';
import { vq_sound_qq } from './vq_sound_qq';
import { vq_sound_tt } from './vq_sound_tt';
import { vq_sound_web } from './vq_sound_web';

/** Music and effects by address. The player's own switches are the audio manager's business. */
export class vq_common_sound {
  /** 0 silences the effects. */
  effectState = 1;
  private _bgmState = 1;
  private _backend: vq_sound_interface = new vq_sound_web();

  _init(): void {
    const { isttgame, isQQGame } = vq_common.platform;
    if (isttgame) this._backend = new vq_sound_tt();
    else if (isQQGame && !vq_adapter.inst.onAndroid()) this._backend = new vq_sound_qq();
    this._backend.Init();
  }

  get bgmState(): number {
    return this._bgmState;
  }

  /** 0 silences the music. */
  set bgmState(state: number) {
    this._bgmState = state;
    if (state === 0) this.stopBGM();
    else this.playBGM();
  }

  playEffect(address: string, exclusive = false, loop = false, webAudio = false): void {
    if (this.effectState !== 0) this._backend.playEffect(address, exclusive, loop, webAudio);
  }

  async bringEffect(address: string): Promise<void> {
    await this._backend.bringEffect?.(address);
  }

  playBGM(address = '', loop = true): void {
    if (this._bgmState !== 0) this._backend.playBGM(address, loop);
  }

  stopBGM(): void {
    this._backend.stopBGM();
  }

  stopEff(): void {
    this._backend.stopEff();
  }

  pauseAll(): void {
    this._backend.pauseAll();
  }

  resumeAll(): void {
    this._backend.resumeAll();
  }

  setMusicVolume(volume: number): void {
    this._backend.setMusicVolume(volume);
  }

  setSoundVolume(volume: number): void {
    this._backend.setSoundVolume(volume);
  }
}
