import { sign } from '../accounts/signIn';
import { type Requests, reads } from './Requests';

export const signIn: Requests = {
  'signIn/homePageV1': reads(({ account }) => {
    const { days, signed } = account.secrets.signIn;
    return { userLoginDay: days, signInStateMap: Object.fromEntries(signed.map((day) => [day, '1'])) };
  }),
  'signIn/signInV1': ({ account }) => ({ rewards: sign(account) }),
  'signIn/supplementarySignInV1': ({ account }, { days }) => ({ rewards: sign(account, Number(days)) }),
};
