export class Chat {
  /** The list of open panels has changed: checks whether the notice bar may still be seen. */
  checkShowNotice(): void {}
}
