/** The tabs of the cumulative top-up. */
export enum ETotalUpActivityType {
  lucky = 0,
  total = 1,
  discount = 2,
}
