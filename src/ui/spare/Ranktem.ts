import type { Label } from '#engine';
import { BaseCell } from './BaseCell';

/** Shows its item as text. */
export class Ranktem extends BaseCell {
  static override readonly className: string = 'Ranktem';
  static override readonly settings: readonly string[] = ['lable'];

  lable: Label | null = null;

  override updateView(_index: number, data: unknown): void {
    if (this.lable) this.lable.text = String(data);
  }
}
