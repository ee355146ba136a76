import { showToast } from '@/platform/notice'

/** Deployment settings come from the build's environment; without any, the app talks to the host that serves it. */
const env = import.meta.env

const setting = (name: string, fallback = ''): string =>
  (env[`VITE_${name}`] as string | undefined) ?? fallback
const socketOf = (domain: string) => domain.replace(/^http/, 'ws')

const shared = {
  businessId: setting('ONE_CLICK_BUSINESS_ID'),
  position: {
    weapp: setting('MAP_KEY_WEAPP'),
    android: setting('MAP_KEY_ANDROID'),
    h5: setting('MAP_KEY_WEB'),
    iOS: '',
    key: () => setting('MAP_KEY_ANDROID'),
  },
  logs: false,
}

function record(type: 'dev' | 'test' | 'prod', fallback: string) {
  const name = type.toUpperCase()
  const domain = setting(`${name}_DOMAIN`, fallback)
  return {
    ...shared,
    type,
    domain,
    WebSocketDomain: setting(`${name}_SOCKET_DOMAIN`, socketOf(domain)),
    im: { appid: Number(setting(`${name}_IM_APPID`, '0')) },
  }
}

const environments = {
  dev: record('dev', 'https://dev.invalid'),
  test: record('test', 'http://test.invalid'),
  prod: record('prod', location.origin),
}

/** The active environment. */
export const config = environments.prod

/** Addresses and ids of services other than the backend. */
export const services = {
  /** With the local backend, other apps on the phone (such as WeChat sign-in) are simulated. */
  simulate: /^https?:\/\/(localhost|127\.0\.0\.1)(:|$)/.test(config.domain),
  /** Text to speech; gets the token in its query, so never plain HTTP outside this machine. */
  speech: setting('SPEECH_ADDRESS', `${config.domain}/demo/speech`),
  push: setting('PUSH_ADDRESS', `${config.domain}/demo/push`),
  /** Base address of shared links. */
  web: setting('WEB_ADDRESS', `${config.domain}/m`),
  /** Geocoding, forward and reverse. */
  map: setting('MAP_ADDRESS', `${config.domain}/demo/map`),
  /** Map tile address with `{z}`, `{x}` and `{y}`, in the backend's coordinate system. */
  mapTiles: setting('MAP_TILES', `${config.domain}/demo/map/tiles/{z}/{x}/{y}.svg`),
  geocodingKey: setting('GEOCODING_KEY'),
  /** Logo in the centre of generated QR codes. */
  codeLogo: setting('CODE_LOGO', '/icons/icon-192.png'),
  /** Logo for QR codes that open a web page. */
  webCodeLogo: setting('WEB_CODE_LOGO', '/icons/web-code.svg'),
  /** Host of WeChat's URL links; codes that lead there count as web pages. */
  urlLinkHost: setting('URL_LINK_HOST'),
  /** The forum's sign-in page (`…/login_app.php`), and the text that signs its links. Anybody can read it in the build. */
  forum: {
    address: setting('FORUM_ADDRESS', `${config.domain}/uploads/pages/forum.html`),
    signingText: setting('FORUM_SIGNING_TEXT'),
  },
  /** Web pages: the merchant manual, and the platform's introduction and distribution plan. */
  manual: setting('MANUAL_ADDRESS', `${config.domain}/uploads/pages/manual.html`),
  introduction: setting('INTRODUCTION_ADDRESS', `${config.domain}/uploads/pages/introduction.html`),
  customerMiniProgram: setting('CUSTOMER_MINI_PROGRAM_ID'),
  /** Checks the tokens of a one-click sign-in for the test page; they go to an outside server. */
  oneClickCheck: setting('ONE_CLICK_CHECK_ADDRESS'),
  /** First password of accounts made by SMS or referral; random for each when not set. */
  registrationPassword: setting('REGISTRATION_PASSWORD'),
  /** How many padding characters the backend adds before and after a messaging signature. */
  signaturePadding: {
    tail: Number(setting('SIGNATURE_PADDING_TAIL', '0')),
    head: Number(setting('SIGNATURE_PADDING_HEAD', '0')),
  },
}

export const version = { name: '1.1.021', code: 11021 }

export const CONST = {
  LOGIN_INFO: 'loginInfo',
  LAST_PAGE: 'lastPage',
  LOCATION: 'location',
  CACHE_CHAT: (id: string) => `CACHE_CHAT@${id}`,
  CACHE_CHAT_LIST: 'CACHE_CHAT_LIST',
  CACHE_CHAT_TEMP: 'CACHE_CHAT_TEMP',
  PREPAY_MODE: { WAIMAI: 'waimai', ERRAND: 'errand', TANGSHI: 'dinein' },
} as const

export function announceEnvironment() {
  const { domain } = config
  const name = { [environments.dev.domain]: 'dev环境', [environments.test.domain]: '测试环境' }[domain]
  if (name) setTimeout(() => showToast({ title: `当前为${name}，正式环境没有此提示`, duration: 2000 }), 500)
}
