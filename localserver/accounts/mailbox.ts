import type { Letter } from '#content/rewards/mails';
import { DAY } from '#src/framework/data/TimeUtils';
import type { MailRecord } from '#src/network/messages/requests/mail';
import type { Visitor } from '../ladders/index';

type Owner = Pick<Visitor, 'account' | 'now'>;

/**
 * The only one who writes letters: to the client, two with one number are the same. One without rewards couldn't be taken,
 * so there is none.
 */
export function sendLetter({ account: { secrets }, now }: Owner, letter: Letter): void {
  if (letter.rewardInfoBeans.length === 0) return;
  secrets.lastMail = Math.max(now, secrets.lastMail + 1);
  secrets.mails.push({ ...letter, mailId: secrets.lastMail, state: 1 });
}

/**
 * What the player finds. A letter's days begin when he first looks for it himself: most are written while he is away, and
 * his record is opened for much that happens without him.
 */
export function openMailbox({ account: { secrets }, now }: Owner): readonly MailRecord[] {
  secrets.mails = secrets.mails
    .map(({ expiryTime = now + 30 * DAY, ...mail }) => ({ ...mail, expiryTime }))
    .filter(({ expiryTime }) => expiryTime > now);
  return secrets.mails;
}
