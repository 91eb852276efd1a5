import { settingOf } from '#content/globalConfig';
import { EAwardType } from '#src/enums/EAwardType';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import type { ServerReward } from '#src/framework/data/rewards';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { spend } from '../accounts/holdings';
import { levelOf } from '../accounts/plants';
import { grantRewards, item } from '../accounts/rewards';
import type { Call } from '../requests/Call';
import { REFUSED, Refusal } from '../requests/Refusal';
import { luckIdOf } from '../services/player';
import {
  endFrom,
  incomeFrom,
  isListed,
  isReserved,
  type Lending,
  offerOf,
  recordOf,
  withCount,
  withoutIncome,
} from './Lending';
import type { Offer } from './Offer';
import { toRent, toReserve } from './people';
import { costOf, leaseOf, wonOf } from './Renting';
import { COOLDOWN, nextDraw } from './terms';

/** Index of the daily reservations in the market's limits. */
const RESERVATIONS_A_DAY = 6;

/** What players of this server lend. */
const lendings = ({ now, store }: Call) => store.lendings.all.filter(([, lending]) => isListed(lending, now));

/** Plants of players and of people of the ladders together. Players aren't offered their own plant for rent. */
export function offersFor(call: Call, areReserved: boolean): Offer[] {
  const { now } = call;
  const ownId = own(call)?.id;
  const ofPlayers = lendings(call)
    .filter(([, lending]) => isReserved(lending, now) === areReserved && (areReserved || lending.id !== ownId))
    .map(([, lending]) => offerOf(lending, now));
  return [...ofPlayers, ...(areReserved ? toReserve(now) : toRent(now))];
}

function find(call: Call, areReserved: boolean, id: unknown, cardId: number): Offer {
  const offer = offersFor(call, areReserved).find((each) => each.id === id && each.cardId === cardId);
  if (!offer) throw new Refusal(REFUSED, '该精灵已被租走，请刷新市场');
  return offer;
}

function pay({ account }: Call, price: number): void {
  if (account.diamonds < price) throw new Refusal(ResCode.DIAMONDS_NOT_ENOUGH);
  spend(account, EAwardType.JEWEL, price);
}

/** Changes the listing if it belongs to a player of this server, whose income depends on it. */
function change(call: Call, listing: string, edit: (lending: Lending) => Partial<Lending>): void {
  const [owner, lending] = lendings(call).find(([, each]) => each.id === listing) ?? [];
  if (owner && lending) call.store.lendings.put(owner, { ...lending, ...edit(lending) });
}

/** Removes the leases that the player's reservations would have won, so that the owners don't earn from them. */
function cancelWins(call: Call): void {
  const { now, player, store } = call;
  const id = luckIdOf(player);
  for (const [owner, lending] of lendings(call)) {
    const tenants = lending.tenants.filter((tenant) => tenant.since <= now || tenant.player !== id);
    if (tenants.length < lending.tenants.length) store.lendings.put(owner, { ...lending, tenants });
  }
}

/** Rents a plant, which takes the place of the last one. Open reservations are cancelled and paid back. */
export function rent(call: Call, id: unknown, cardId: number): void {
  const { account, now } = call;
  const { renting } = account.secrets;
  if (now < renting.notBefore) throw new Refusal(REFUSED, '租赁冷却10分钟，请冷却时间结束后再租赁');
  const offer = find(call, false, id, cardId);
  if (renting.lease?.listing === offer.id) throw new Refusal(REFUSED, '已租赁该精灵');
  account.diamonds += costOf(renting.reserved);
  pay(call, offer.cardPrice);
  if (renting.reserved.length > 0) cancelWins(call);
  renting.reserved = [];
  renting.lease = leaseOf(offer, now);
  renting.leasesToday++;
  renting.notBefore = now + COOLDOWN;
  const tenant = { name: account.nick, since: now };
  change(call, offer.id, ({ tenants }) => ({ tenants: [...tenants, tenant] }));
}

export function canReserve({ account }: Call): boolean {
  const limits = settingOf(GlobalSetting.marketLimits).globalLock!.split(';');
  return account.secrets.renting.reservedToday < Number(limits[RESERVATIONS_A_DAY]);
}

export function reserve(call: Call, id: unknown, cardId: number): void {
  const { account, now, player } = call;
  const { renting } = account.secrets;
  if (!canReserve(call)) throw new Refusal(REFUSED, '今日预约次数已满');
  const offer = find(call, true, id, cardId);
  const isTaken = renting.reserved.some((reservation) => reservation.offer.id === offer.id);
  if (isTaken || own(call)?.id === offer.id) throw new Refusal(REFUSED, '不能预约该精灵');
  pay(call, offer.cardPrice);
  const reservation = { offer, drawnAt: nextDraw(now) };
  renting.reserved.push(reservation);
  renting.reservedToday++;
  // It is certain already who will win, so the owner earns from the draw on, whenever the winner comes.
  const together = renting.reserved.filter(({ drawnAt }) => drawnAt === reservation.drawnAt);
  const tenant = { name: account.nick, since: reservation.drawnAt, player: luckIdOf(player) };
  const won = wonOf(player, together) === reservation ? [tenant] : [];
  change(call, offer.id, ({ bookings, tenants }) => ({ bookings: bookings + 1, tenants: [...tenants, ...won] }));
}

const own = ({ player, store }: Call): Lending | undefined => store.lendings.get(player);

export const ownRecord = (call: Call) => {
  const lending = own(call);
  return lending ? recordOf(lending, call.now) : null;
};

/** Diamonds that the player's plants have brought, those of earlier listings included. */
export function incomeOf(call: Call): number {
  const lending = own(call);
  return call.account.secrets.renting.income + (lending ? incomeFrom(lending, call.now) : 0);
}

/** Pays the income out. Call it within `store.change`. */
export function collect(call: Call): ServerReward[] {
  const { account, now, player, store } = call;
  const income = incomeOf(call);
  const lending = own(call);
  account.secrets.renting.income = 0;
  if (lending) store.lendings.put(player, withoutIncome(lending, now));
  const rewards = income > 0 ? [item(EAwardType.JEWEL, income)] : [];
  grantRewards(account, rewards);
  return rewards;
}

export function list(call: Call, cardId: number, renews: boolean): void {
  const { account, now, player, store } = call;
  const cardLevel = levelOf(account, cardId);
  if (cardLevel <= 0) throw new Refusal(REFUSED, '未拥有该精灵');
  if (ownRecord(call)) throw new Refusal(REFUSED, '只能出租一个精灵');
  account.secrets.renting.income = incomeOf(call);
  store.lendings.put(player, {
    id: `${store.userIdOf(player)}/${now}`,
    name: account.nick,
    cardId,
    cardLevel,
    since: now,
    renews,
    ends: endFrom(now, renews),
    tenants: [],
    bookings: 0,
    collected: { time: now, tenants: 0 },
  });
}

/** Called at the player's login: extends a listing that renews itself, with the stars that the plant has by now. */
export function renew(call: Call): void {
  const { account, now, player, store } = call;
  const lending = own(call);
  if (!lending?.renews || !isListed(lending, now)) return;
  const renewed = { ...lending, ends: endFrom(now, true) };
  const cardLevel = levelOf(account, lending.cardId);
  if (cardLevel > lending.cardLevel) {
    // First, what the plant has earned with fewer stars is added to the player's income.
    account.secrets.renting.income = incomeOf(call);
    Object.assign(renewed, withoutIncome(withCount(renewed, now), now), { cardLevel, since: now });
  }
  store.lendings.put(player, renewed);
}

export function withdraw(call: Call, cardId: number): ServerReward[] {
  const record = ownRecord(call);
  if (record?.cardId !== cardId) throw new Refusal(REFUSED, '没有出租该精灵');
  if (!record.canDelisting) throw new Refusal(REFUSED, '暂时不能下架');
  const rewards = collect(call);
  call.store.lendings.remove(call.player);
  return rewards;
}
