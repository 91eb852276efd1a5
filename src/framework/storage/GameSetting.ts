import { services } from '#engine';
import { platform } from '#src/platform/records/current';
import { gg } from '../gg';

export const GameSettingConst = { CacheKey: 'game.cache' } as const;

/** The settings as they are stored; volumes go from 0 to 1. */
export interface GameSettings {
  musicVolume: number;
  soundVolume: number;
  enableVibrate: boolean;
  musicSwitch: boolean;
  soundSwitch: boolean;
}

export class GameSettingModel implements GameSettings {
  musicVolume = 1;
  soundVolume = 1;
  enableVibrate = true;
  musicSwitch = true;
  soundSwitch = true;

  /** Takes over stored settings; those that the record lacks keep their defaults. */
  fromJSON(stored: Partial<Record<keyof GameSettings, unknown>>): this {
    const { musicVolume, soundVolume, enableVibrate, musicSwitch, soundSwitch } = stored;
    if (typeof musicVolume === 'number') this.musicVolume = musicVolume;
    if (typeof soundVolume === 'number') this.soundVolume = soundVolume;
    if (typeof enableVibrate === 'boolean') this.enableVibrate = enableVibrate;
    if (typeof musicSwitch === 'boolean') this.musicSwitch = musicSwitch;
    if (typeof soundSwitch === 'boolean') this.soundSwitch = soundSwitch;
    return this;
  }

  toJSON(): GameSettings {
    const { musicVolume, soundVolume, enableVibrate, musicSwitch, soundSwitch } = this;
    return { musicVolume, soundVolume, enableVibrate, musicSwitch, soundSwitch };
  }

  toJsonString(): string {
    return JSON.stringify(this);
  }
}

export class GameSettingModule {
  /** The live settings; null until they are loaded. */
  static data: GameSettingModel | null = null;

  // The settings belong to the device: they are read before the login knows the server.
  static initSettingConfig(): void {
    GameSettingModule.data = new GameSettingModel();
    const text = services.store.getItem(GameSettingConst.CacheKey);
    if (text) {
      try {
        GameSettingModule.data.fromJSON(JSON.parse(text));
      } catch (error) {
        gg.logger.error('解析游戏缓存设置信息时失败', error);
        gg.logger.error('将重置游戏设置');
      }
    } else if (platform.debug) console.warn('没有保存过游戏设置');
    gg.logger.log('游戏设置', GameSettingModule.data);
  }

  static saveSettingConfig(): void {
    const { data } = GameSettingModule;
    if (data) services.store.setItem(GameSettingConst.CacheKey, data.toJsonString());
  }
}
