export class Chat {
  /** The list of open panels changed: may the notice bar still be seen? */
  checkShowNotice(): void {}
}
