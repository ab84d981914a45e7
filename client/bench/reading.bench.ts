/*
 * Builds JSON texts like those a server sends, runs the client's readers over them and prints one
 * JSON line per measurement. Each case is measured twice: first the whole reading on this thread,
 * then only the sending and receiving that would remain if a worker read. No worker is started:
 * this thread plays both ends of a message channel, so the copying is real while the reading in
 * between stays out of the sum.
 */
import { MessageChannel, receiveMessageOnPort } from "node:worker_threads";
import { readEntityData } from "../src/model/entityData";
import { readPage } from "../src/model/page";
import { noteExactNumbers } from "../src/model/exactNumbers";
import { toTimeseries } from "../src/model/telemetry";
import { parseWebsocketDataMessage } from "../src/model/telemetryUpdates";

/**
 * How long replies and frames block the main thread: when it reads them itself, or when a worker does, to which it
 * still has to send the text and from which it takes the finished records.
 */

const id = (n: number) => `00000000-0000-4000-8000-${String(n).padStart(12, "0")}`;
const at = (value: string) => ({ ts: 1_700_000_000_000, value });

const page = (rows: number) =>
  JSON.stringify({
    data: Array.from({ length: rows }, (_, n) => ({
      entityId: { entityType: "DEVICE", id: id(n) },
      latest: {
        ENTITY_FIELD: {
          name: at(`Pump ${n}`),
          type: at("pump"),
          label: at("Harbour plant"),
          createdTime: at("1700000000000"),
        },
        ATTRIBUTE: { active: at("true") },
      },
      timeseries: {},
      aggLatest: {},
    })),
    totalPages: 1,
    totalElements: rows,
    hasNext: false,
  });

/**
 * Each frame carries `values` channels with one point each, so 10,000 frames of one and 1,000
 * frames of ten both hold 10,000 updates. Subscription ids repeat after 300 frames.
 */
const frames = (count: number, values: number) =>
  Array.from({ length: count }, (_, n) =>
    JSON.stringify({
      subscriptionId: n % 300,
      errorCode: 0,
      errorMsg: null,
      data: Object.fromEntries(
        Array.from({ length: values }, (_, key) => [`channel${key}`, [[1_700_000_000_000 + n, `${n / 10}`]]]),
      ),
    }),
  );

const history = (points: number) =>
  JSON.stringify({
    temperature: Array.from({ length: points }, (_, n) => ({ ts: 1_700_000_000_000 + n, value: n / 7 })),
  });

const readEntityPage = readPage(readEntityData);
/**
 * A case is timed over all its texts together, so an aim applies to the whole second of frames,
 * not to one frame.
 */
const cases: [name: string, texts: string[], read: (text: string) => unknown, aim?: string][] = [
  ["page of 1,000 entities", [page(1000)], (text) => readEntityPage(JSON.parse(text)), "under 8 ms"],
  ["page of 10,000 entities", [page(10_000)], (text) => readEntityPage(JSON.parse(text))],
  ["second of 10,000 updates, one a frame", frames(10_000, 1), parseWebsocketDataMessage, "under 100 ms"],
  ["second of 10,000 updates, ten a frame", frames(1000, 10), parseWebsocketDataMessage, "under 100 ms"],
  [
    "history of 100,000 points",
    [history(100_000)],
    (text) => toTimeseries(JSON.parse(noteExactNumbers(text))),
    "under 100 ms",
  ],
];

const { port1, port2 } = new MessageChannel();
const timed = (run: () => void) => {
  const start = performance.now();
  run();
  return performance.now() - start;
};

/** The middle of many runs: the first warm up, the last may meet a busy machine. */
const median = (measure: () => number) => {
  // The comparator is needed because a plain sort compares numbers as text. Of 31 sorted times,
  // index 15 has 15 on either side.
  const times = Array.from({ length: 31 }, measure).sort((a, b) => a - b);
  return times.at(15) ?? Number.NaN;
};

const print = (name: string, value: number, aim = "") =>
  console.log(JSON.stringify({ name, value: Number(value.toFixed(2)), unit: "ms", aim }));

for (const [name, texts, read, aim] of cases) {
  print(
    `${name}, read here`,
    median(() => timed(() => texts.forEach((text) => read(text)))),
    aim,
  );
  print(
    `${name}, read by a worker`,
    median(() => {
      const sending = timed(() => texts.forEach((text) => port1.postMessage(text)));
      // Empties the port, untimed. Messages come out in the order they went in, so texts left here
      // would be received below in place of the records.
      texts.forEach(() => receiveMessageOnPort(port2));
      // Reading and posting the records would be the worker's own time, so neither is counted.
      texts.forEach((text) => port1.postMessage(read(text)));
      const receiving = timed(() => texts.forEach(() => receiveMessageOnPort(port2)));
      return sending + receiving;
    }),
  );
}
port1.close();
