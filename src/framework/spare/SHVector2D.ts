/** A plane vector; angles in radians, counter-clockwise. */
export class SHVector2D {
  constructor(
    public x: number,
    public y: number,
  ) {}

  polar(length: number, angle: number): void {
    this.x = length * Math.cos(angle);
    this.y = length * Math.sin(angle);
  }

  setAngle(angle: number): void {
    this.polar(this.getMagnitude(), angle);
  }

  setMagnitude(length: number): void {
    this.polar(length, this.getAngle());
  }

  invert(): void {
    this.scale(-1);
  }

  invertX(): void {
    this.x = -this.x;
  }

  invertY(): void {
    this.y = -this.y;
  }

  scale(factor: number): void {
    this.x *= factor;
    this.y *= factor;
  }

  clone(): SHVector2D {
    return new SHVector2D(this.x, this.y);
  }

  add(other: SHVector2D): SHVector2D {
    return new SHVector2D(this.x + other.x, this.y + other.y);
  }

  minus(other: SHVector2D): SHVector2D {
    return new SHVector2D(this.x - other.x, this.y - other.y);
  }

  multiply(factor: number): SHVector2D {
    return new SHVector2D(this.x * factor, this.y * factor);
  }

  rotate(angle: number): SHVector2D {
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    return new SHVector2D(this.x * cos - this.y * sin, this.x * sin + this.y * cos);
  }

  /** Not defined for the zero vector. */
  normalise(): SHVector2D {
    return this.multiply(1 / this.getMagnitude());
  }

  getVector(): [x: number, y: number] {
    return [this.x, this.y];
  }

  getAngle(): number {
    return Math.atan2(this.y, this.x);
  }

  getMagnitude(): number {
    return Math.hypot(this.x, this.y);
  }

  dotProduct(other: SHVector2D): number {
    return this.x * other.x + this.y * other.y;
  }

  vectorProduct(other: SHVector2D): number {
    return this.x * other.y - this.y * other.x;
  }

  /** Returns the angle from this vector to the other one, negative when that lies clockwise. */
  angleBetween(other: SHVector2D): number {
    return Math.atan2(this.vectorProduct(other), this.dotProduct(other));
  }

  projectionOn(other: SHVector2D): number {
    return this.dotProduct(other.normalise());
  }
}
