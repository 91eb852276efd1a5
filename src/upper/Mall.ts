/** A shop and a section, as `ShopType` and `EShopMenuIndex` number them. */
interface Place {
  entranceType?: number;
  mallType?: number;
}

export class Mall {
  /** Turns the open shop to the page and section to which the player is sent. */
  turnTo(_place: Place, _seconds?: number): void {}
}
