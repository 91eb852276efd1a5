import { services } from '#engine';
import { GameCustomEvent } from '#src/framework/events/GameCustomEvent';
import { gg } from '#src/framework/gg';
import { platform } from '#src/platform/records/current';
import { type JsonCfgMap, makeJsonCfgMap } from './jsonCfgMap';
import { readArchive, type Sheet } from './readArchive';
import { type RuntimeKey, runtimeKey } from './runtimeKey';
import type { SheetName } from './sheets';

/** The player record, as far as it waits for the tables. */
export interface TableReader {
  cfgInited: boolean;
  _checkedNeedTbs: boolean;
  checkDataNeedTbs(): void;
  checkDataNeedTbsNData(): void;
}

const RETRY_MS = 2000;

/** Fills the table classes from one archive and announces it with `CONFIG_INIT_OVER`. */
export class TableMgr {
  /** Where `loadTableFromCdn` finds single sheets. */
  cdnUrl = 'cfgs/';
  jsonCfgMap: JsonCfgMap = makeJsonCfgMap();
  progressCallback?: (total: number, done: number) => void;

  constructor(private readonly _player: () => TableReader) {}

  beginLoadLocalZip(progress?: (total: number, done: number) => void): void {
    this.progressCallback = progress;
    this.loadZip();
  }

  /** Tries until the archive is in: without its tables the game can't start. */
  async loadZip(): Promise<void> {
    const key = runtimeKey();
    let sheets: Sheet[];
    try {
      sheets = platform.isWeb ? await this._load(`cfgs/config_${key}.bin`) : await this.loadRemoteCfg(key);
    } catch (error) {
      console.error('loadLocalCfgs Zip Err:', error);
      gg.tzUtils.showToast('网络异常!');
      services.wall.setTimeout(() => this.loadZip(), RETRY_MS);
      return;
    }
    this._fill(sheets);
  }

  loadRemoteCfg(key: RuntimeKey): Promise<Sheet[]> {
    const { cdnResUrl, platformType, version } = platform;
    const folder = platformType ? `${platformType}/${version}` : version;
    const url = `${cdnResUrl}../../cfgs/${folder}/config_${key}.bin`;
    console.log('log4dev loadRemoteCfg cfgs_url:', url);
    return this._load(url);
  }

  loadTableFromCdn(name: string, done: (text: string) => void): void {
    gg.tzHttp.reqTable(`${this.cdnUrl}${name}.json`, done);
  }

  private async _load(url: string): Promise<Sheet[]> {
    return readArchive(new Uint8Array(await services.fetchData(url)));
  }

  private _fill(sheets: readonly Sheet[]): void {
    for (const [i, { name, rows }] of sheets.entries()) {
      const table = this.jsonCfgMap[name as SheetName] as { InitDataWith(rows: readonly object[]): void } | undefined;
      if (table) table.InitDataWith(rows);
      else if (platform.debug) console.warn('没有该配置对应解析类 ！ ', name);
      this.progressCallback?.(sheets.length, i + 1);
    }
    const player = this._player();
    player.cfgInited = true;
    console.log('log4dev ---本地配置zip读取完成---');
    gg.eventManager.emit(GameCustomEvent.CONFIG_INIT_OVER);
    player._checkedNeedTbs = true;
    player.checkDataNeedTbs();
    player.checkDataNeedTbsNData();
  }
}
