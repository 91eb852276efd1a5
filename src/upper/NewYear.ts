export class NewYear {
  addUserRedLantern(_lanterns: number): void {}
}
