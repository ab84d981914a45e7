/**
 * Runs the dashboard page inside the app's frame and talks to the app by messages. Without a
 * publicId it reports that it has loaded and waits for a session, which signIn uses to fetch the
 * user, the dashboard and the meters; with one it fetches the title at once. The stack of states
 * decides what draw shows: a button pushes a state and the app's back message pops one. Action
 * buttons send requests, and the answers appear beside them.
 */
const SESSION = "orvanta_session";
/** Where the app's own pages come from: on the phone, and on a developer's machine. */
const APP = /^(https?|capacitor):\/\/(localhost|127\.0\.0\.1)(:\d+)?$/;

/**
 * Each key is the action's name in messages and also the id of the element that shows its answer;
 * the value holds the button's label and the arguments.
 */
const ACTIONS = {
  getLocation: ["Location", {}],
  scanQrCode: ["Scan", {}],
  takePhoto: ["Photo", {}],
  takeScreenshot: ["Screenshot", {}],
  makePhoneCall: ["Call", { phoneNumber: "+91 20 5550 0142" }],
  showMap: ["Map", { latitude: 20.5937, longitude: 78.9629 }],
  setUpDevice: ["Set-up", { transport: "ble", name: "KESTRIN-7F3A21" }],
  openUrl: ["Link", { url: "https://orvanta.example/manual" }],
};

const METERS = { addon1_power: "Main supply", addon2_power: "Cold store", addon3_power: "Offices" };
const DAY = 24 * 60 * 60 * 1000;

const element = (id) => document.getElementById(id);
const query = new URLSearchParams(location.search);
/**
 * For /dashboard/abc the parts are "", "dashboard" and "abc".
 */
const dashboardId = location.pathname.split("/")[2];
/**
 * The origin of the page that frames this one. Opened on its own, the page has none, and the empty
 * text fails APP, so tell sends nothing.
 */
const app = location.ancestorOrigins[0] ?? "";
const tell = (type, more) => APP.test(app) && parent.postMessage({ type: `orvanta:${type}`, ...more }, app);

let title = "";
/** The states that lead to the one on screen. */
let states = [{ id: "default" }];
try {
  const asked = JSON.parse(atob(query.get("state")));
  // An empty list is ignored, because draw needs a last state to show.
  if (asked.length > 0) states = asked;
} catch {
  // Without a valid state, the dashboard opens at its first one.
}

/**
 * Shows the last state and tells the app about it. The depth is the number of steps back that are
 * possible: 0 at the first state, 1 after one push.
 */
function draw() {
  const { id, params } = states.at(-1);
  const isOnSite = id === "onSite";
  element("default").hidden = isOnSite;
  element("onSite").hidden = !isOnSite;
  element("title").textContent = [title, params?.entityName].filter(Boolean).join(" · ");
  tell("state", { state: btoa(JSON.stringify(states)), depth: states.length - 1 });
  tell("title", { title: isOnSite ? "On site" : title });
}

async function show(reply, who) {
  element("who").textContent = reply.ok ? who : "This dashboard can't be shown";
  if (reply.ok) ({ title } = await reply.json());
  draw();
}

/**
 * Draws the readings as a filled curve in a box of 100 by 100, where y grows downwards. Readings
 * of 500 and 1000 give the points 0,52.5 and 100,5, and the label shows the last one as 1.0 kW. It
 * needs at least two readings, since the x positions divide by their count less one.
 */
function meterCard(name, points) {
  const watts = points.map(({ value }) => Number(value));
  // The floor of 1 avoids a division by zero when all the readings are 0.
  const most = Math.max(1, ...watts);
  const course = watts.map((value, at) => `${(100 * at) / (watts.length - 1)},${100 - (95 * value) / most}`);
  const card = element("meter").content.cloneNode(true);
  card.querySelector("span").textContent = name;
  card.querySelector("b").textContent = `${(watts.at(-1) / 1000).toFixed(1)} kW`;
  card.querySelector("polygon").setAttribute("points", `0,100 ${course.join(" ")} 100,100`);
  return card;
}

async function showMeters(get, { customerId }) {
  const read = async (path, query) => (await get(`${path}?${new URLSearchParams(query)}`)).json();
  const devices = { type: "KESTRIN-M3", page: 0, pageSize: 1 };
  // Asks for a single device, so a customer with several meters sees the first one returned.
  const [meter] = (await read(`/api/customer/${customerId?.id}/deviceInfos`, devices)).data ?? [];
  if (!meter) return;
  const now = Date.now();
  // A 96th of a day is 15 minutes, so each curve has up to about 96 averages, oldest first as
  // meterCard expects.
  const day = { startTs: now - DAY, endTs: now, agg: "AVG", interval: DAY / 96, orderBy: "ASC" };
  const keys = Object.keys(METERS);
  const series = await read(`/api/plugins/telemetry/DEVICE/${meter.id.id}/values/timeseries`, {
    keys,
    ...day,
  });
  // Leaves out channels with fewer than two readings, which meterCard can't draw.
  const measured = keys.filter((key) => series[key]?.length > 1);
  element("meters").replaceChildren(...measured.map((key) => meterCard(METERS[key], series[key])));
}

async function signIn({ token, theme }) {
  document.documentElement.dataset.theme = theme === "dark" ? "dark" : "light";
  localStorage.setItem(SESSION, token);
  const get = (path) => fetch(path, { headers: { "X-Authorization": `Bearer ${token}` } });
  const reply = await get("/api/auth/user");
  // An expired token is reported to the app, which can send a new session message and so start
  // signIn again.
  if (reply.status === 401) return tell("expired");
  const user = await reply.json();
  await show(await get(`/api/dashboard/${dashboardId}`), `Signed in as ${user.email}`);
  await showMeters(get, user);
}

/**
 * Finds the output by the action's name, so a later answer replaces the earlier one. Image data is
 * shown as a picture, other values as JSON, and failures with their error.
 */
function answer({ action, ok, value, error }) {
  const output = Object.hasOwn(ACTIONS, action) ? element(action) : undefined;
  if (typeof value === "string" && value.startsWith("data:image/"))
    output?.replaceChildren(Object.assign(new Image(), { src: value, alt: ACTIONS[action][0] }));
  else output?.replaceChildren(ok ? JSON.stringify(value) : `Failed: ${error}`);
}

addEventListener("message", ({ data, origin, source }) => {
  // Both the window and its origin must match: other frames could also post messages here, and the
  // session message carries a token.
  if (source !== parent || !APP.test(origin)) return;
  if (data?.type === "orvanta:session") void signIn(data);
  if (data?.type === "orvanta:signOut") localStorage.removeItem(SESSION);
  if (data?.type === "orvanta:answer") answer(data);
  // At the first state there is nothing to go back to, and the stack must not become empty.
  if (data?.type === "orvanta:back" && states.length > 1) {
    states.pop();
    draw();
  }
});

for (const [action, [label, args]] of Object.entries(ACTIONS)) {
  const button = Object.assign(document.createElement("button"), { textContent: label });
  button.style.width = "100%";
  button.addEventListener("click", () => tell("action", { id: crypto.randomUUID(), action, args }));
  const box = element("actions").appendChild(document.createElement("div"));
  box.append(button, Object.assign(document.createElement("output"), { id: action }));
}

element("deeper").addEventListener("click", () => {
  states.push({ id: "onSite" });
  draw();
});

document.querySelector("a").addEventListener("click", (event) => {
  // Outside the app the link works as usual; inside, the app is asked to navigate instead.
  if (!APP.test(app)) return;
  event.preventDefault();
  tell("navigate", { url: event.target.href });
});

element("toolbar").hidden = query.get("hideToolbar") === "true";
// A public view passes its whole query on, since the server checks the publicId in it. Otherwise
// the message tells the app that the page is ready for a session.
if (query.has("publicId"))
  void fetch(`/api/noauth/dashboard/${dashboardId}?${query}`).then((reply) => show(reply, "Public"));
else tell("loaded");
