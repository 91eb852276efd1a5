/** What the item information window shows. */
export enum EShowType {
  null = 0,
  prop = 1,
  talent = 2,
  skin = 3,
  emoji = 4,
  fightProp = 5,
}
