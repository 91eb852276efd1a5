import { services } from '#engine';
import { storedVolumes, type vq_sound_interface } from './SoundBackend';

/**
 * The file of each sound that shares one with others, so that it is loaded only once. Empty until the list has loaded.
 */
let files: Readonly<Record<string, string>> = {};

async function loadNames(): Promise<void> {
  files = (await import('../../../assets/sounds/shared.json')).default;
}

/** Sounds that come with the game lie in a folder of their own; others are named by their full address. */
function clipAddress(address: string): string {
  if (address.includes('http')) return address;
  const name = address.split('.')[0]!;
  return `zSound/${files[name] ?? name}.mp3`;
}

/** The engine's own audio. It plays the music that was asked for last, however late an earlier one arrives. */
export class vq_sound_web implements vq_sound_interface {
  private _music = '';

  Init(): void {
    loadNames().catch(() => {});
    const { music, sound } = storedVolumes();
    this.setMusicVolume(music);
    this.setSoundVolume(sound);
  }

  playEffect(address: string): void {
    if (address) services.audio.playEffect(clipAddress(address), 1);
  }

  bringEffect(address: string): Promise<void> {
    return services.audio.bringEffect(clipAddress(address));
  }

  stopEff(): void {
    services.audio.stopEffects();
  }

  playBGM(address: string): void {
    if (!address || address === this._music) return;
    this._music = address;
    services.audio.playMusic(clipAddress(address), true);
  }

  stopBGM(): void {
    this._music = '';
    services.audio.stopMusic();
  }

  pauseAll(): void {
    services.audio.pauseAll();
  }

  resumeAll(): void {
    services.audio.resumeAll();
  }

  setMusicVolume(volume: number): void {
    services.audio.setMusicVolume(volume);
  }

  setSoundVolume(volume: number): void {
    services.audio.setEffectVolume(volume);
  }
}
