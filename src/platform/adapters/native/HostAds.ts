import { services } from '#engine';
import { vq_common_def_report as reports } from '../../names/vq_common_def_report';
import { platform } from '../../records/current';
import { vq_common } from '../../vq_common';
import { type Tell, teller, videoTeller } from '../callbacks';
import type {
  vq_common_ad_bannerinfo,
  vq_common_ad_expressinfo,
  vq_common_ad_fullvideoinfo,
  vq_common_ad_interstitialinfo,
  vq_common_ad_rewardinfo,
} from '../requests';
import { Turns } from '../Turns';
import { listen, readFields, readJson } from './entries';
import { HostApp } from './HostApp';

/** What all kinds of ad request have. */
interface AdRequest {
  code?: string;
  channel?: string;
  serial?: number;
}

interface AdKind {
  /** Stands in the names of the entries on which the app answers. */
  name: string;
  load: string;
  show: string;
  loadReport?: number;
  showReport: number;
  /** What the app may tell of a showing ad. */
  words: readonly string[];
}

const banner: AdKind = {
  name: 'banner',
  load: 'vq_jsbridge_loadbannerad',
  show: 'vq_jsbridge_showbannerad',
  loadReport: reports.REPORT_EXPRESSAD_LOAD_START,
  showReport: reports.REPORT_BANNERAD,
  words: ['start', 'click', 'close', 'error'],
};
const express: AdKind = {
  name: 'express',
  load: 'vq_jsbridge_loadexpressad',
  show: 'vq_jsbridge_showexpressad',
  loadReport: reports.REPORT_EXPRESSAD_LOAD_START,
  showReport: reports.REPORT_EXPRESSAD,
  words: ['start', 'click', 'close', 'error'],
};
const interstitial: AdKind = {
  name: 'interstitial',
  load: 'vq_jsbridge_loadinterstitialad',
  show: 'vq_jsbridge_showinterstitialad',
  showReport: reports.REPORT_INTERSAD_START,
  words: ['start', 'click', 'end', 'close', 'error'],
};
const fullVideo: AdKind = {
  name: 'fullscreenvideo',
  load: 'vq_jsbridge_loadfullscreenvideo',
  show: 'vq_jsbridge_showfullscreenvideo',
  showReport: reports.REPORT_FULLVIDEOAD_START,
  words: ['start', 'click', 'end', 'close', 'error', 'skip'],
};
const rewardVideo: AdKind = {
  name: 'rewardvideo',
  load: 'vq_jsbridge_loadrewardvideoad',
  show: 'vq_jsbridge_showrewardvideo',
  showReport: reports.REPORT_VIDEOAD_START,
  words: ['start', 'click', 'end', 'close', 'error', 'skip', 'reward'],
};

/** Shows ads through the ad networks of the app around the game. */
export abstract class HostAds extends HostApp {
  private readonly _videos = new Turns();

  override loadBannerAd(request: vq_common_ad_bannerinfo): void {
    this._load(banner, request, { layout: request.layout, extra: request.extra });
  }

  override showBannerAd(request: vq_common_ad_bannerinfo): void {
    this._show(banner, request, { layout: request.layout, extra: request.extra });
  }

  override hideBannerAd(request?: vq_common_ad_bannerinfo): void {
    const more = { layout: request?.layout, extra: request?.extra };
    this.tell('vq_jsbridge_closebannerad', JSON.stringify(adRecord(request, more)));
  }

  override refreshBannerAd(): void {
    console.log('HostAds::refreshBannerAd->安卓下暂不支持');
  }

  override loadExpressAd(request: vq_common_ad_expressinfo): void {
    this._load(express, request, { layout: request.layout });
  }

  override showExpressAd(request: vq_common_ad_expressinfo): void {
    this._show(express, request, { layout: request.layout });
  }

  override hideExpressAd(request?: vq_common_ad_expressinfo): void {
    this.tell('vq_jsbridge_closeexpressad', JSON.stringify(adRecord(request, { layout: request?.layout })));
  }

  override loadInterstitialAd(request: vq_common_ad_interstitialinfo): void {
    this._load(interstitial, request, { more: request.more });
  }

  override showInterstitialAd(request: vq_common_ad_interstitialinfo): void {
    const tell = teller(request);
    this._show(interstitial, request, { more: request.more }, (word, value) => {
      tell(word, value);
      // some networks tell only the end
      if (word === 'end') tell('close', value);
    });
  }

  override loadFullScreenVideoAd(request: vq_common_ad_fullvideoinfo): void {
    this._load(fullVideo, request);
  }

  override showFullScreenVideo(request: vq_common_ad_fullvideoinfo): void {
    this._show(fullVideo, request);
  }

  override loadRewardVideoAd(request: vq_common_ad_rewardinfo): void {
    this._load(rewardVideo, request, { idgroup: request.customgroup });
  }

  override showRewardedVideoAd(request: vq_common_ad_rewardinfo): void {
    if (platform.isWhiteApk) {
      request.reward?.();
      return;
    }
    const tell = videoTeller(request);
    const turn = this._videos.begin(() => tell('error'));
    if (!turn) {
      // the answers of the open video would reward this request too
      tell('error');
      return;
    }
    const answered: Tell = (word, value) => {
      turn.heard();
      services.wall.setTimeout(() => {
        if (word === 'close' || word === 'error') turn.end();
        tell(word, value);
      }, vq_common.config.videoRewardDelayTime);
    };
    if (!this._show(rewardVideo, request, { idgroup: request.customgroup }, answered)) answered('error');
  }

  override getRewardLoadedInfo(): unknown[] {
    return readList(this.ask('vq_jsbridge_getrewardloadedinfo'));
  }

  private _load(kind: AdKind, request: AdRequest, more: object = {}): void {
    if (!this.bridge) return;
    const record = adRecord(request, more);
    listenToLoad(kind, request, record);
    this.tell(kind.load, JSON.stringify(record));
    if (kind.loadReport) report(kind.loadReport, record);
  }

  /** Shows an ad. False when there is no app that could show it. */
  private _show(kind: AdKind, request: AdRequest, more: object = {}, tell: Tell = teller(request)): boolean {
    const record = adRecord(request, more);
    listenToLoad(kind, request, record);
    listen(entryName('show', kind, record), (answer) => {
      const { cmd, adinfo, error } = readFields(answer);
      const word = String(cmd);
      if (kind.words.includes(word)) tell(word, word === 'error' ? error : adinfo);
    });
    const isTaken = this.tell(kind.show, JSON.stringify(record));
    report(kind.showReport, record);
    return isTaken;
  }
}

type AdRecord = ReturnType<typeof adRecord>;

/**
 * Returns the record that describes a request to the app. The app uses ad units of its own unless the request names
 * one.
 */
function adRecord(request: AdRequest | undefined, more: object) {
  const isNamed = !!request?.code && !!request.channel;
  const unit = platform.adChannel === 'app_233' ? { channel: 'app_233' } : request;
  const { code = 'default', channel = 'xbo' } = (isNamed && unit) || ({} as AdRequest);
  const rest = Object.entries({ serial: request?.serial, ...more }).filter(([, value]) => value);
  return { code, channel, ...(Object.fromEntries(rest) as { serial?: number }) };
}

function listenToLoad(kind: AdKind, request: AdRequest, record: AdRecord): void {
  const tell = teller(request);
  listen(entryName('load', kind, record), (answer) => {
    const { cmd, adinfo, error, loadinfo } = readFields(answer);
    if (cmd === 'success') tell('loadsuccess', kind === express ? undefined : adinfo);
    if (cmd === 'fail') tell('loadfail', kind === express ? undefined : error);
    if (cmd === 'repeat') (request as vq_common_ad_rewardinfo).repeatload?.(loadinfo);
  });
}

const entryName = (what: 'load' | 'show', kind: AdKind, { code }: AdRecord) =>
  `vq_jsbridge_${what}${kind.name}back${kind === rewardVideo ? '' : `_${code}`}`;

function report(id: number, { serial, channel, code }: AdRecord): void {
  vq_common.mpsdk.reportEvent(id, String(serial), `${channel}&${code}`);
}

/** Reads the list in a JSON text; empty when the text holds none. */
export function readList(text: string | null): unknown[] {
  const list = readJson(text);
  if (Array.isArray(list)) return list;
  console.log('HostAds::readList->JSON解析出错');
  return [];
}
