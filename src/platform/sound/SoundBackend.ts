import { services } from '#engine';
import { GameSettingConst } from '#src/framework/storage/GameSetting';

/** Plays the game's sounds on one kind of runtime. Addresses name a file; volumes go from 0 to 1. */
export interface vq_sound_interface {
  Init(): void;
  /** An exclusive effect ends the exclusive one before it. */
  playEffect(address: string, exclusive: boolean, loop: boolean, webAudio: boolean): void;
  /** Loads an effect before it is needed, where that is possible. */
  bringEffect?(address: string): Promise<void>;
  stopEff(): void;
  playBGM(address: string, loop: boolean): void;
  stopBGM(): void;
  pauseAll(): void;
  resumeAll(): void;
  setMusicVolume(volume: number): void;
  setSoundVolume(volume: number): void;
}

/** The volumes that the player has set on this device. */
export function storedVolumes(complaint = 'get volume error '): { music: number; sound: number } {
  const volume = (value: unknown) => (typeof value === 'number' ? value : 1);
  try {
    const stored = JSON.parse(services.store.getItem(GameSettingConst.CacheKey) || '{}');
    return { music: volume(stored.musicVolume), sound: volume(stored.soundVolume) };
  } catch (error) {
    console.log(complaint, error);
    return { music: 1, sound: 1 };
  }
}
