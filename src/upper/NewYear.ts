export class NewYear {
  readonly isOpen: boolean = false;
  /** Its sign-in waits. */
  readonly mianBtnRedPoint: boolean = false;
  addUserRedLantern(_lanterns: number): void {}
}
