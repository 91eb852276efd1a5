import type { AdUnit } from '../config/OperationsConfig';
import { vq_common } from '../vq_common';

/** Tries the units of the operations configuration one after the other. */
export abstract class UnitRule {
  private _filterList: string[] = [];
  /** `preload` was called before there was a configuration. */
  private _isPreloadWanted = false;

  constructor() {
    vq_common.event.on('EVT_MPSDK_UMSCONFIG_OK', this, this._configured);
  }

  addFilter(channel: string): void {
    if (!this._filterList.includes(channel)) this._filterList.push(channel);
  }

  removeFilter(channel: string): void {
    this._filterList = this._filterList.filter((other) => other !== channel);
  }

  preload(): void {
    this._isPreloadWanted = !vq_common.config.___UMSConfig;
    if (!this._isPreloadWanted) this.load();
  }

  /** Loads the first unit that doesn't fail. */
  protected abstract load(): void;

  protected isFiltered(channel?: string): boolean {
    return !!channel && this._filterList.includes(channel);
  }

  /** Tries the units one after the other: `use` calls `next` when its unit fails. */
  protected tryEach(units: readonly AdUnit[], use: (unit: AdUnit, next: () => void) => void, none?: () => void): void {
    const [unit, ...others] = units.filter(({ channel }) => !this.isFiltered(channel));
    if (unit) use(unit, () => this.tryEach(others, use, none));
    else none?.();
  }

  private _configured(): void {
    if (this._isPreloadWanted) this.preload();
  }
}
