import SparkMD5 from 'spark-md5';
import { platform } from '../../../records/current';
import { deployment } from '../../../records/deployment';
import { mpsdk } from '../../../sdk/current';
import { vq_common } from '../../../vq_common';
import type { vq_common_user_payinfo } from '../../requests';
import { askOperator } from '../askOperator';

function askPayService(path: string, fields: object): Promise<string> {
  const { channelGameId } = vq_common.config;
  const data = { gameId: Number(channelGameId), openId: vq_common.mpsdk.channelOpenid, ...fields };
  return askOperator(deployment.miniGames.payUrl + path, data, 'POST');
}

/** The coins that the player has left from earlier payments; 0 when the service doesn't answer. */
export async function findBalance(sessionKey: string): Promise<number> {
  try {
    const text = await askPayService('MiniSuperPay/android/clientwxCheckBalance', { sessionKey });
    const { ErrorCode, Balance } = JSON.parse(text);
    return ErrorCode === '0' ? Number(Balance) || 0 : 0;
  } catch {
    return 0;
  }
}

/** Tells the pay service the link by which the player will pay in the customer-service conversation. */
export async function announceCharge(info: vq_common_user_payinfo): Promise<void> {
  const { price, productName: content } = info;
  const thumburl = `${deployment.miniGames.pictureUrl}wxPic/payIcon.jpg`;
  const otherStr = JSON.stringify({ title: `充值订单 ${price}元`, content, thumburl });
  await askPayService('MiniSuperPay/ios/PreOrder', { payToken: chargeLink(info), otherStr });
}

/**
 * Returns the link under which the player pays. It is signed as a whole, so the order of the values counts. Never log
 * it.
 */
function chargeLink({ customId, price, productId, productName = '' }: vq_common_user_payinfo): string {
  const { config, mpsdk: player, servertime } = vq_common;
  const extension = {
    gameId: `${config.gameid}_${config.channelGameId}`,
    openId: `${player.openid}|${player.channelOpenid}`,
    orderId: customId,
    productId,
    serverId: vq_common.platform.getServerId(),
    otherStr: '',
  };
  const values = {
    amount: 1,
    cp_id: platform.cpId,
    cp_orderid: customId,
    create_time: servertime.now,
    ext_data: JSON.stringify(extension),
    pay_method: 'weixinjs',
    price,
    product_id: productId,
    product_name: mpsdk.utils.base64encode(productName),
    token: player.account?.accessToken,
  };
  const query = Object.entries(values)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
  return `${deployment.miniGames.chargeUrl}?${query}&sign=${SparkMD5.hash(`${query}#${platform.cpKey}`)}`;
}
