import { Button, type ClickEvent, type Label, Layout, Toggle } from '#engine';
import { IRewadItemType } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { type MallAwardData, MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { setTitle } from '#src/ui/kit/windows';
import type { CustomList } from '#src/ui/widgets/CustomList';

/** One of the things that a popup offers. */
export interface Choice<T> {
  value: T;
  award: MallAwardData;
  /** Whether the player can only look at it, not take it. */
  isClosed?: boolean;
  /** Whether it is chosen when the popup opens. */
  isChosen?: boolean;
}

/**
 * The player takes one of several rewards. A popup says what there is to choose and what follows; its prefab is a
 * `choiceWindow`.
 */
export abstract class ChoicePopup<D, T> extends PopupPanel<D> {
  static override readonly settings: readonly string[] = ['titleName', 'list'];

  titleName!: Label;
  list!: CustomList;
  private _choices: readonly Choice<T>[] = [];
  protected data: D | undefined;
  /** The greatest height of the window: the one in its prefab. */
  private _highest: number | null = null;

  protected abstract choicesOf(data: D): readonly Choice<T>[];

  /** Called with what the player has chosen. False keeps the popup open. */
  protected abstract choose(value: T, data: D): boolean | Promise<boolean>;

  /** The window's title; undefined keeps the prefab's. */
  protected titleOf(_data: D): string | undefined {
    return undefined;
  }

  /** Whether all choices are plants that only events bring. */
  protected isLimited(_data: D): boolean {
    return false;
  }

  /** Whether a closed choice can be picked all the same. The player is then told why not on confirming it. */
  protected readonly canPickClosed: boolean = false;
  /** The message that says why a closed choice can't be taken. */
  protected readonly closedText: string = '未拥有该卡牌';
  /** The message for a player who confirms before they have chosen. */
  protected readonly unchosenText: string = '至少选择一个';

  protected override fill(data: D | undefined): void {
    this.data = data;
    if (data === undefined) return;
    const title = this.titleOf(data);
    if (title) setTitle(this.titleName, title);
    this._choices = this.choicesOf(data);
    const isLimited = this.isLimited(data);
    this.$('_limited')!.active = isLimited;
    this.list.setList(this._choices, (_cell, { award, isClosed = false, isChosen = false }, _i, row) => {
      const cell = row.needComponent(MallAwardItem);
      cell.init(award);
      // A tap on the picture chooses the reward, and opens no window.
      cell.$('_btAwardItem', Button)!.enabled = false;
      cell.$('_btAwardItem#info')!.active = award.type === IRewadItemType.plant;
      cell.$('_grayImg')!.active = isClosed;
      cell.$('_limitedPlant')!.active = isLimited;
      const isCovered = isClosed && !this.canPickClosed;
      cell.$('_btItem', Button)!.enabled = isCovered;
      const toggle = row.needComponent(Toggle);
      toggle.enabled = !isCovered;
      // The row may still be checked from an earlier choice that it showed.
      toggle.setSilently(isChosen);
    });
    this._fitWindow();
  }

  /** Fits the window's height to the choices. It never gets higher than in the prefab; more lines scroll. */
  private _fitWindow(): void {
    const { content, list } = this;
    list.node.needComponent(Layout).updateNow();
    this._highest ??= content.height;
    const spare = list.node.parent!.height - list.node.height;
    content.setSize(content.width, Math.min(this._highest, content.height - spare));
  }

  /** Called after a tap on a choice that can't be taken, since `_btItem` covers such choices. */
  _onBtItem(): void {
    gg.tzUtils.showToast(this.closedText);
  }

  _onBtConfirm(_event?: ClickEvent): void | Promise<void> {
    if (this.isClosing) return;
    const chosen = this.list.node.children.find((row) => row.active && row.needComponent(Toggle).checked);
    const choice = chosen?.data as Choice<T> | undefined;
    if (!choice || this.data === undefined) gg.tzUtils.showToast(this.unchosenText);
    else if (choice.isClosed) gg.tzUtils.showToast(this.closedText);
    else {
      const isDone = this.choose(choice.value, this.data);
      if (isDone instanceof Promise) return isDone.then((done) => this._end(done));
      this._end(isDone);
    }
  }

  private _end(isDone: boolean): void {
    if (isDone && this.isValid && !this.isClosing) this.closeWindow();
  }
}
