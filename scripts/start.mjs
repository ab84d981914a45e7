/*
 * Starts the app's development server, with the simulator beside it unless the settings name a
 * real platform, and prints how to sign in or what isn't set. The order counts: packages are
 * installed before Vite and tsx are imported, the simulator's address is set before the settings
 * are read, and the ports are tried before a server listens.
 */
import { connect } from "node:net";
import { installPackages } from "./install.mjs";
import { listed, readSettings, unsetIn } from "./settings.mjs";

const { PORT = "4600", APP_PORT = "4500" } = process.env;
const simulatorUrl = `http://localhost:${PORT}`;

const refuse = (why) => {
  console.error(why);
  process.exit(1);
};

/**
 * Tries to connect: true if something accepts, false on an error such as a refused connection.
 */
const answers = (port) =>
  new Promise((resolve) => {
    const socket = connect(Number(port), "localhost", () => {
      socket.destroy();
      resolve(true);
    });
    socket.on("error", () => resolve(false));
  });

for (const [name, port] of Object.entries({ PORT, APP_PORT }))
  if (!/^\d+$/.test(port) || port < 1 || port > 65_535)
    refuse(`${name} is "${port}", but a port is a number from 1 to 65535.`);
// Compared as numbers, so "4500" and "04500" count as the same port.
if (Number(PORT) === Number(APP_PORT)) refuse(`PORT and APP_PORT are both ${PORT}. Each needs its own.`);

installPackages();
// An address that is set already stays.
process.env.VITE_SIMULATOR_URL ??= simulatorUrl;
const settings = await readSettings("development");
// A real server has accounts and devices of its own.
const isReal = Boolean(settings.VITE_PLATFORM_URL);

// With a real server no simulator starts, so its port may be taken.
for (const [name, port] of Object.entries({ ...(!isReal && { PORT }), APP_PORT }))
  if (await answers(port))
    refuse(`Port ${port} is taken. Is KESTRIN running already? Another port: ${name}=… npm start`);

// Both servers run in this process, so neither is left running when it ends.
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, () => process.exit(0));
// npm passes not every signal on, and none when it is killed.
const caller = process.ppid;
// A process whose parent has died gets another one, so a changed `ppid` means that npm is gone.
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid === caller || process.exit(0), 500);

const simulator = isReal ? undefined : await startSimulator();
const { createServer } = await import("vite");
/**
 * With `strictPort` Vite fails instead of taking the next free port, which would make the address
 * printed below wrong.
 */
const app = await createServer({
  root: "app",
  logLevel: "warn",
  server: { port: Number(APP_PORT), strictPort: true },
});
await app.listen();

const appUrl = `http://localhost:${APP_PORT}`;
console.log(`\n  KESTRIN is up:  ${appUrl}`);
if (simulator) tellDemo(simulator);
else {
  const unset = unsetIn(settings);
  if (unset.length)
    console.log(`\n  Not set, so missing in the app. See server.env.example:\n${listed(unset)}\n`);
}

/**
 * The simulator is TypeScript, so tsx loads it. Returns the module, not the running server,
 * because `tellDemo` prints its constants.
 */
async function startSimulator() {
  const { tsImport } = await import("tsx/esm/api");
  const simulator = await tsImport("../simulator/src/index.ts", import.meta.url);
  const { HOST: host, OAUTH_SECRET: oauthSecret } = process.env;
  await simulator.startSimulator({ port: Number(PORT), host, oauthSecret });
  return simulator;
}

function tellDemo({ ACCOUNTS, DEMO_PASSWORD, HOME_NETWORK, NEW_DEVICE, NEW_DEVICE_CODES, NEW_PANEL_CLAIM }) {
  console.log(`  Sign in with    ${ACCOUNTS.demo.email}
  and password    ${DEMO_PASSWORD}

  Or sign up      ${appUrl}/login/signup
  Its mail lies   ${simulatorUrl}/simulator/outbox

  A new device    ${NEW_DEVICE.name} waits to be added, with the PIN ${NEW_DEVICE.pop}
  It can join     ${HOME_NETWORK.ssid}, password ${HOME_NETWORK.password}
  Its QR code     ${NEW_DEVICE_CODES.ble}
  or, as a link   ${appUrl}/espBleProvisioning?${new URLSearchParams(NEW_DEVICE)}

  A wall panel    waits to be linked
  Its QR code     ${NEW_PANEL_CLAIM}
`);
}
