import type { Call } from '../requests/Call';

/** The date of birth in an identity-card number of 18 or 15 characters, in milliseconds; null when it has none. */
export function birthOf(idCard: unknown): number | null {
  const parts = /^\d{6}(\d{4})(\d\d)(\d\d)\d{3}[\dXx]$/.exec(String(idCard));
  const old = /^\d{6}(\d\d)(\d\d)(\d\d)\d\d[\dXx]$/.exec(String(idCard));
  const [, year, month, day] = parts ?? old ?? [];
  if (!year) return null;
  return new Date(Number(year) + (old ? 1900 : 0), Number(month) - 1, Number(day)).getTime();
}

/** In whole years; -1 for a player whose age nobody has asked for. */
export function ageOf({ player: [gameId, openId], store, now }: Call): number {
  const birth = store.births.get([gameId, openId]);
  if (birth === undefined) return -1;
  const [then, today] = [new Date(birth), new Date(now)];
  const hadBirthday = today.getMonth() * 100 + today.getDate() >= then.getMonth() * 100 + then.getDate();
  return today.getFullYear() - then.getFullYear() - (hadBirthday ? 0 : 1);
}

/** Minors play from Friday to Sunday between 20 and 21 o'clock. The holidays aren't known here. */
export function mayPlay(call: Call): boolean {
  const age = ageOf(call);
  const time = new Date(call.now);
  return age < 0 || age >= 18 || ([0, 5, 6].includes(time.getDay()) && time.getHours() === 20);
}
