import { spawn } from "node:child_process";
import { connect } from "node:net";
import { installPackages } from "./install.mjs";
import { listed, readSettings, unsetIn } from "./settings.mjs";

const { PORT = "4600", APP_PORT = "4500" } = process.env;
const simulator = `http://localhost:${PORT}`;

const answers = (port) =>
  new Promise((resolve) => {
    const socket = connect(Number(port), "localhost", () => {
      socket.destroy();
      resolve(true);
    });
    socket.on("error", () => resolve(false));
  });
const isUp = async (port) => {
  while (!(await answers(port))) await new Promise((resolve) => setTimeout(resolve, 50));
};

for (const [name, port] of Object.entries({ PORT, APP_PORT }))
  if (await answers(port)) {
    console.error(`Port ${port} is taken. Is KESTRIN running already? Another port: ${name}=… npm start`);
    process.exit(1);
  }

installPackages();

const settings = await readSettings("development");
const env = { VITE_SIMULATOR_URL: simulator, ...process.env, PORT };
const run = (...args) => {
  const child = spawn(process.execPath, args, { env, stdio: ["ignore", "ignore", "inherit"] });
  child.on("exit", (code) => process.exit(code ?? 0));
  process.on("exit", () => child.kill());
};

for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, () => process.exit(0));

const isReal = Boolean(settings.VITE_PLATFORM_URL);
if (!isReal) run("--import", "tsx", "simulator/src/main.ts");
run("node_modules/vite/bin/vite.js", "app", "--port", APP_PORT, "--strictPort", "--bypass-lock");

await Promise.all([isReal || isUp(PORT), isUp(APP_PORT)]);

console.log(`\n  KESTRIN is up:  http://localhost:${APP_PORT}`);
// A real server has accounts and devices of its own.
if (isReal) {
  const unset = unsetIn(settings);
  if (unset.length)
    console.log(`\n  Not set, so missing in the app. See server.env.example:\n${listed(unset)}\n`);
} else {
  const ask = (path) => fetch(`${simulator}/simulator/${path}`).then((reply) => reply.json());
  const [{ demo }, { name, pop, codes, network }, { claim }] = await Promise.all(
    ["accounts", "newDevice", "newPanel"].map(ask),
  );
  console.log(`  Sign in with    ${demo.email}\n  and password    ${demo.password}\n`);
  console.log(`  A new device    ${name} waits to be added, with the PIN ${pop}`);
  console.log(`  It can join     ${network.ssid}, password ${network.password}`);
  console.log(`  Its QR code     ${codes.ble}\n`);
  console.log(`  A wall panel    waits to be linked\n  Its QR code     ${claim}\n`);
}
