import { gg } from '#src/framework/gg';
import { PageHub } from '#src/ui/base/PageHub';

/** A hub whose pages may animate what was won. Nothing can be tapped meanwhile. */
export abstract class ActivityHub<Id extends number, Data = unknown> extends PageHub<Id, Data> {
  static override readonly className: string = 'ActivityHub';

  override onLoad(): void {
    super.onLoad();
    gg.eventManager.on('limitActivityBlockAll', this._block, this);
  }

  private _block(isBlocked: boolean): void {
    this.$('_block')!.active = isBlocked;
  }
}
