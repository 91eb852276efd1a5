import { services } from '#engine';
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

  async loadZip(): Promise<void> {
    this.jsonCfgMap = makeJsonCfgMap();
    const key = runtimeKey();
    // Players' download managers take files named `.bin` away from pages.
    await (platform.isWeb ? this._load(`cfgs/config_${key}`) : this.loadRemoteCfg(key));
  }

  loadRemoteCfg(key: RuntimeKey): Promise<void> {
    const { cdnResUrl, platformType, version } = platform;
    const folder = platformType ? `${platformType}/${version}` : version;
    const url = `${cdnResUrl}../../cfgs/${folder}/config_${key}.bin`;
    console.log('log4dev loadRemoteCfg cfgs_url:', url);
    return this._load(url);
  }

  loadTableFromCdn(name: string, done: (text: string) => void): void {
    gg.tzHttp.reqTable(`${this.cdnUrl}${name}.json`, done);
  }

  /** Removes rows without any columns from the given list itself. */
  _filterNullItem<Row extends object>(rows: Row[]): Row[] {
    rows.splice(0, rows.length, ...rows.filter((row) => Object.keys(row).length > 0));
    return rows;
  }

  /** Loads the archive, and tries again until that succeeds: without its tables the game can't start. */
  private async _load(url: string): Promise<void> {
    let sheets: Sheet[];
    try {
      sheets = readArchive(new Uint8Array(await services.fetchData(url)));
    } catch (error) {
      console.error('loadLocalCfgs Zip Err:', error);
      gg.tzUtils.showToast('网络异常!');
      services.wall.setTimeout(() => this.loadZip(), RETRY_MS);
      return;
    }
    this._fill(sheets);
  }

  private _fill(sheets: readonly Sheet[]): void {
    for (const [i, { entry, name, rows }] of sheets.entries()) {
      if (platform.debug) console.log('parse local ', entry);
      const table = this.jsonCfgMap[name as SheetName] as { InitDataWith(rows: readonly object[]): void } | undefined;
      if (table) table.InitDataWith(this._filterNullItem(rows));
      else if (platform.debug) console.warn('没有该配置对应解析类 ！ ', entry);
      this.progressCallback?.(sheets.length, i + 1);
    }
    const player = this._player();
    player.cfgInited = true;
    console.log('log4dev ---本地配置zip读取完成---');
    gg.eventManager.emit('CONFIG_INIT_OVER');
    player._checkedNeedTbs = true;
    player.checkDataNeedTbs();
    player.checkDataNeedTbsNData();
  }
}
