const text = (name: string, fallback: string) => {
  const value: unknown = import.meta.env[name];
  return typeof value === "string" ? value : fallback;
};

const platform = text("VITE_PLATFORM_URL", "");
const simulator = text("VITE_SIMULATOR_URL", "http://localhost:4600");

/**
 * Only for the simulator. With a real platform it must not be used, because it would receive that platform's tokens.
 */
const played = (name: string, value: string) => text(name, platform === "" ? value : "");

const packageName = text("VITE_PACKAGE_NAME", "com.kestrin.app");

/**
 * Settings that are fixed at build time, from the environment. Without a platform they all lead to the simulator; with
 * one, `server.env.example` lists what else is needed. An empty setting hides its feature, or the feature says that it
 * is missing.
 */
export const settings = {
  /** Address of the platform server that the app starts with. */
  platformUrl: platform || simulator,
  /** Public cloud host of the platform's maker: a stored address on it moves to `platformUrl`. */
  vendorCloudHost: text("VITE_VENDOR_CLOUD_HOST", "cloud.orvanta.example"),
  /** Base address of the brand backend. */
  brandUrl: played("VITE_BRAND_URL", `${simulator}/brand`),
  /** Base address of the brand's web application, shown inside the app. */
  webUrl: played("VITE_WEB_URL", `${simulator}/web`),
  /** Where anybody sees a public dashboard. `{publicId}` is the customer that stands for everybody. */
  publicDashboardUrl: text("VITE_PUBLIC_DASHBOARD_URL", "{server}/dashboard/{id}?publicId={publicId}"),
  /** Where the brand backend says what the account may use. */
  entitlementPath: text("VITE_ENTITLEMENT_PATH", "/api/entitlements/me"),
  /** Where the brand backend takes new accounts. */
  signUpPath: text("VITE_SIGN_UP_PATH", "/api/signup"),
  /** Shared with the platform server, which signs people in through other providers. Empty: no such buttons. */
  oauthSecret: played("VITE_OAUTH_SECRET", "simulator-oauth-secret"),
  /** Addresses of this scheme lead from the phone's browser back to a sign-in. */
  oauthScheme: text("VITE_OAUTH_SCHEME", "com.kestrin.app"),
  /** The brand's terms of use, for the external browser. */
  termsUrl: played("VITE_TERMS_URL", `${simulator}/web/terms`),
  /** The brand's privacy notice, for the external browser. */
  privacyNoticeUrl: played("VITE_PRIVACY_NOTICE_URL", `${simulator}/web/privacy`),
  /** The contact for questions about privacy if the backend names none. */
  privacyContact: text("VITE_PRIVACY_CONTACT", "privacy@kestrin.example"),
  /** The brand's step-by-step help, for the external browser. */
  guidesUrl: played("VITE_GUIDES_URL", `${simulator}/web/guides`),
  /** The brand's shop, for the external browser. */
  shopUrl: played("VITE_SHOP_URL", `${simulator}/web/shop`),
  /** What the web application is called, in every language. */
  webAppName: text("VITE_WEB_APP_NAME", "KESTRIN Rivered"),
  /** Where the brand backend stores the phones that its messages go to. */
  pushPhonesPath: text("VITE_PUSH_PHONES_PATH", "/api/push/phones"),
  /** Where the brand backend carries out the buttons of its messages. */
  pushActionsPath: text("VITE_PUSH_ACTIONS_PATH", "/api/push/actions"),
  /** Where the brand backend takes reports of errors. Empty: none leave the phone. */
  errorReportsPath: text("VITE_ERROR_REPORTS_PATH", "/api/app/errors"),
  /** Where the maps' pictures come from: tiles of 256 pixels in the usual web tiling. */
  mapTilesUrl: played("VITE_MAP_TILES_URL", `${simulator}/tiles/{z}/{x}/{y}.png`),
  /** Stands in a corner of every map, as the makers of the tiles ask. */
  mapAttribution: played("VITE_MAP_ATTRIBUTION", "© KESTRIN simulator"),
  /** The user agent of requests for map tiles. */
  mapUserAgent: text("VITE_MAP_USER_AGENT", `MapLibre (${packageName})`),
  /** The site that publishes the models of the offline speech recogniser. */
  speechModelsUrl: played("VITE_SPEECH_MODELS_URL", simulator),
  /** The map that a shared location opens in, with `q=<latitude>,<longitude>`. */
  webMapUrl: text("VITE_WEB_MAP_URL", "https://maps.google.com/"),
  /** Base addresses of the public services that tell the weather, the air's quality and where an IP address is. */
  forecastUrl: played("VITE_FORECAST_URL", `${simulator}/weather`),
  airQualityUrl: played("VITE_AIR_QUALITY_URL", `${simulator}/weather`),
  ipLocationUrl: played("VITE_IP_LOCATION_URL", `${simulator}/weather`),
  packageName,
  /** New devices begin their Bluetooth name and that of their hotspot with this. */
  newDevicePrefix: text("VITE_NEW_DEVICE_PREFIX", "KESTRIN"),
  version: text("VITE_APP_VERSION", "1.0.0"),
  build: text("VITE_APP_BUILD", "1"),
} as const;
