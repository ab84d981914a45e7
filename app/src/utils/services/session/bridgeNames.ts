/**
 * Every name that the app and the platform's dashboard page have to agree on. Each message is an object with one
 * of these as its `type`.
 */
export const bridgeNames = {
  /** Followed by "/" and the id. Alone it shows no dashboard, but can be signed out. */
  path: "/dashboard",
  query: { state: "state", hideToolbar: "hideToolbar" },
  fromPage: {
    /** The page is ready for the session. */
    ready: "orvanta:loaded",
    /** Its token was refused. */
    expired: "orvanta:expired",
    /** `title` */
    title: "orvanta:title",
    /** `state` as in the query; `depth`, the number of states below it. */
    state: "orvanta:state",
    /** `url`, of a link that was pressed. */
    navigate: "orvanta:navigate",
    /** `file`: the phone's web view saves no download of a frame. */
    download: "orvanta:download",
    /** `id`, `action`, `args` */
    action: "orvanta:action",
  },
  toPage: {
    /** `token`, `theme`, `language` */
    session: "orvanta:session",
    signOut: "orvanta:signOut",
    /** Back to the previous state. */
    back: "orvanta:back",
    /** `id` and `action` of the question, `ok`, and `value` or `error`. */
    answer: "orvanta:answer",
  },
  actions: {
    location: "getLocation",
    scan: "scanQrCode",
    photo: "takePhoto",
    screenshot: "takeScreenshot",
    call: "makePhoneCall",
    map: "showMap",
    setUp: "setUpDevice",
    link: "openUrl",
  },
} as const;
