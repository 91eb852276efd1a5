import { Label, Node } from '#engine';

/**
 * Shortens a number: 10000 is "1.0W", a hundred million "1.0Y". With a target the number is written there instead, in
 * whole ten-thousands above `limit`; only then the node beside it that names this unit shows.
 */
export function checkNumLimit(
  value: number,
  limit = 0,
  target: Label | Node | null = null,
  prefix = '',
  suffix = '',
): string {
  if (target) {
    const isShort = value > limit;
    const label = target instanceof Node ? target.getComponent(Label) : target;
    if (label) label.text = `${prefix}${isShort ? Math.floor(value / 10000) : value}${suffix}`;
    const unit = target instanceof Node && target.parent?.children[1];
    if (unit) unit.active = isShort;
    return '';
  }
  if (value > 99999999) return `${(value / 100000000).toFixed(1)}Y`;
  if (value > 9999) return `${(value / 10000).toFixed(1)}W`;
  return String(value);
}

/** Shortens a number: up to six digits in full, then one "k" for each thousand that is left out. */
export function getUnit(value: number): string {
  let thousands = 0;
  let shown = Math.floor(value);
  const text = () => shown + 'k'.repeat(thousands);
  while (shown > 1000 && text().length >= 7) {
    thousands++;
    shown = Math.floor(value / 1000 ** thousands);
  }
  return text();
}

/** Hours, minutes and seconds; 100 hours are "100:00:00". */
export function formatSeconds(seconds: number): string {
  const whole = Math.floor(Math.max(0, seconds));
  return [Math.floor(whole / 3600), Math.floor(whole / 60) % 60, whole % 60]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}

/** Width in half characters: Chinese counts 2, Latin 1. */
export function gSlen(text: string): number {
  let length = 0;
  for (const char of text) length += char.codePointAt(0)! > 127 || char === '^' ? 2 : 1;
  return length;
}

/** Cuts a name to a width in half characters. */
export function clipText(text: string, max: number, tail = '...'): string {
  let length = 0;
  let kept = '';
  for (const char of text) {
    const code = char.codePointAt(0)!;
    length += (code >= 1 && code <= 126) || (code >= 65376 && code <= 65439) ? 1 : 2;
    if (length > max) return kept + tail;
    kept += char;
  }
  return text;
}
