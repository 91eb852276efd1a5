import { Label } from './Label';

/**
 * A short text of few different letters, such as a number that changes all the time: each letter is drawn once for its
 * style, and shared by all that show it.
 */
export class Digits extends Label {
  static override readonly className: string = 'Digits';
}
