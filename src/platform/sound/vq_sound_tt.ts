import { host, type MiniGameRuntime } from '../host';
import type { InnerAudioContext } from './InnerAudio';
import { storedVolumes, type vq_sound_interface } from './SoundBackend';

/** How many plain effects sound at once at most: more would cost too much on a phone. */
const MOST_EFFECTS = 5;

function end(context: InnerAudioContext | null | undefined): void {
  context?.stop();
  context?.destroy();
}

/** The inner audio contexts of the ByteDance runtime: one per sound, made and destroyed by the game. */
export class vq_sound_tt implements vq_sound_interface {
  private _music: InnerAudioContext | null = null;
  private _exclusive: InnerAudioContext | null = null;
  private _effects: InnerAudioContext[] = [];
  private _musicVolume = 1;
  private _soundVolume = 1;
  private _paused = false;

  protected get runtime(): MiniGameRuntime | undefined {
    return host.tt;
  }

  Init(complaint?: string): void {
    const { music, sound } = storedVolumes(complaint);
    this._musicVolume = music;
    this._soundVolume = sound;
  }

  playEffect(address: string, exclusive: boolean, loop: boolean): void {
    if (this._paused) return;
    const effect = this._start(address, this._soundVolume, loop);
    if (!effect) return;
    if (exclusive) {
      end(this._exclusive);
      this._exclusive = effect;
      return;
    }
    this._effects.push(effect);
    if (this._effects.length > MOST_EFFECTS) end(this._effects.shift());
  }

  /** Stops only the exclusive effect; the others are short. */
  stopEff(): void {
    end(this._exclusive);
    this._exclusive = null;
  }

  playBGM(address: string, loop: boolean): void {
    if (!address) return;
    if (this._music && this.keepsMusic(this._music, address)) {
      this._music.volume = this._musicVolume;
      return;
    }
    this.stopBGM();
    this._music = this._start(address, this._musicVolume, loop);
  }

  /** Music that the player has stopped is gone, so that the end of a video can't bring it back. */
  stopBGM(): void {
    end(this._music);
    this._music = null;
  }

  pauseAll(): void {
    this._paused = true;
    this._music?.pause();
    for (const effect of this._effects.splice(0)) end(effect);
  }

  resumeAll(): void {
    this._paused = false;
    this._music?.play();
  }

  setMusicVolume(volume: number): void {
    if (volume === this._musicVolume) return;
    this._musicVolume = volume;
    if (!this._music) return;
    // the runtime takes a new volume only when the sound starts
    this._music.pause();
    this._music.volume = volume;
    if (!this._paused) this._music.play();
  }

  setSoundVolume(volume: number): void {
    this._soundVolume = volume;
  }

  protected keepsMusic(music: InnerAudioContext, address: string): boolean {
    return music.src === address;
  }

  private _start(address: string, volume: number, loop: boolean): InnerAudioContext | null {
    const context = this.runtime?.createInnerAudioContext?.();
    if (!context) return null;
    Object.assign(context, { src: address, volume, loop });
    context.play();
    return context;
  }
}
