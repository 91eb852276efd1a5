interface MallPage {
  /** To one of its sections, as `EShopMenuIndex` numbers them. */
  scrollToIndex(section: number, seconds?: number): void;
}

export class Mall {
  /** The open page. */
  readonly instance: MallPage | null = null;
}
