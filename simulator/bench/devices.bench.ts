/*
 * Measures how fast the simulator resets and starts, and what it costs to send readings to
 * subscribers over WebSockets. Prints each result as a JSON line, which scripts/bench.mjs
 * collects. The subscribers run in a process of their own, so their work stays out of the
 * processor time measured here.
 */
import { fork } from "node:child_process";
import { once } from "node:events";
import { setTimeout as wait } from "node:timers/promises";
import { fileURLToPath } from "node:url";
import { ACCOUNTS, DEMO_PASSWORD, startSimulator } from "../src/index";

const DEVICES = 1000;
const READINGS = 1000;
const SUBSCRIBERS = 10;
const SECONDS = 10;

const print = (name: string, value: number, unit: string, aim = "") =>
  console.log(JSON.stringify({ name, value: Number(value.toFixed(1)), unit, aim }));

const plain = await startSimulator();
const resets: number[] = [];
// Each round includes a request, so it ends only when the simulator answers again.
for (let round = 0; round < 20; round++) {
  const before = performance.now();
  plain.reset();
  await fetch(`${plain.url}/brand/api/health`);
  resets.push(performance.now() - before);
}
print(
  "reset of the simulator up to its first answer, slowest of 20",
  Math.max(...resets),
  "ms",
  "under 300 ms",
);
await plain.stop();

const started = performance.now();
const simulator = await startSimulator({ devices: DEVICES, readingsPerSecond: READINGS });
print("simulator with 1,000 devices starts in", performance.now() - started, "ms");

const login = await fetch(`${simulator.url}/api/auth/login`, {
  method: "POST",
  headers: { "content-type": "application/json" },
  body: JSON.stringify({ username: ACCOUNTS.admin.email, password: DEMO_PASSWORD }),
});
const { token } = (await login.json()) as { token: string };
const sensors = [...simulator.world.devices.all.values()].filter(
  ({ record }) => record.type === "KESTRIN-T0",
);

const subscribers = fork(fileURLToPath(new URL("subscribers.ts", import.meta.url)), [
  `${simulator.url.replace("http", "ws")}/api/ws`,
  token,
  String(SUBSCRIBERS),
  ...sensors.map(({ record }) => record.id),
]);
const heard = async () => {
  subscribers.send("how many?");
  return Number((await once(subscribers, "message"))[0]);
};
// The first message comes unasked; later ones answer `heard`. Counting starts after two more
// seconds.
await once(subscribers, "message");
await wait(2000);

const before = await heard();
const usage = process.cpuUsage();
const start = performance.now();
await wait(SECONDS * 1000);
const { user, system } = process.cpuUsage(usage);
/**
 * The time that really passed, as a timer may fire late.
 */
const seconds = (performance.now() - start) / 1000;
const updates = (await heard()) - before;

const what = `1,000 readings a second to ${SUBSCRIBERS} subscribers`;
// Processor time is in microseconds: 4,000,000 in 10 seconds give 400 / 10 = 40 %.
print(`${what}: processor`, (user + system) / 1e4 / seconds, "% of a core", "under 50 %");
// If all 1,000 readings reach all 10 subscribers, 10,000 arrive each second; the aim allows 5 %
// fewer.
print(`${what}: arrived`, updates / seconds, "updates a second", "at least 9,500");

subscribers.disconnect();
await simulator.stop();
