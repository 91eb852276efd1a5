export class NewYear {
  readonly isOpen: boolean = false;
  /** Whether a sign-in reward can be claimed. */
  readonly mianBtnRedPoint: boolean = false;
  addUserRedLantern(_lanterns: number): void {}
}
