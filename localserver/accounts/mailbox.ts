import type { Letter } from '#content/rewards/mails';
import { DAY } from '#src/framework/data/TimeUtils';
import type { MailRecord } from '#src/network/messages/requests/mail';
import type { Visitor } from '../ladders/index';

type Owner = Pick<Visitor, 'account' | 'now'>;

/**
 * Puts a letter into the player's mailbox, with a `mailId` of its own: the client takes letters with the same one for
 * the same letter. A letter without rewards couldn't be taken, so it isn't sent.
 */
export function sendLetter({ account: { secrets }, now }: Owner, letter: Letter): void {
  if (letter.rewardInfoBeans.length === 0) return;
  secrets.lastMail = Math.max(now, secrets.lastMail + 1);
  secrets.mails.push({ ...letter, mailId: secrets.lastMail, state: 1 });
}

/**
 * Returns the player's letters. A letter's 30 days begin when the player first opens the mailbox with it: most letters
 * are written while the player is away, and the record is opened for much that happens without them.
 */
export function openMailbox({ account: { secrets }, now }: Owner): readonly MailRecord[] {
  secrets.mails = secrets.mails
    .map(({ expiryTime = now + 30 * DAY, ...mail }) => ({ ...mail, expiryTime }))
    .filter(({ expiryTime }) => expiryTime > now);
  return secrets.mails;
}
