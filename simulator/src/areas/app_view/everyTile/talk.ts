/*
 * Gives a board that talks: texts that change with time, and a console whose commands can write to
 * the log. Routine lines, messages and the report are worked out from the time alone, so they need
 * no storage. Only lines that a command says are kept, and they take the place of the routine line
 * at their own millisecond.
 */
import { toText } from "../../../json";
import type { Housing } from "../../device/board/board";
import { done, type Part, refused } from "../../device/board/part";
import { drift, MINUTE, round, SECOND, type Signal } from "../../device/signals";

const LINES_KEPT = 2000;

/**
 * Each entry is a function so that it can quote the pressure at the moment of its line.
 */
const ROUTINE = [
  (bar: number) => `flow steady at ${bar} bar`,
  () => "info: report sent to the platform",
  (bar: number) => `debug: adc raw ${Math.round(bar * 812)}`,
  (bar: number) => `return line ${round(38 + bar * 4, 1)} °C`,
  () => "warning: inlet filter at 82 %",
  () => "valve 2 opened",
  () => "debug: heap 148320, 27 tasks",
  (bar: number) => `flow steady at ${bar} bar`,
  () => "error: heat meter did not answer on the bus",
  () => "heat meter connected",
  () => "valve 2 closed",
];

const SELF_TEST = [
  "info: self test begins",
  ...["relay", "current sensor", "flash", "clock", "radio"].flatMap((part) => [
    `debug: probing ${part}`,
    `${part} ready`,
  ]),
  "warning: backup cell at 2.6 V",
  "self test: success",
];

const MESSAGES = [
  "Running on the day schedule",
  "Inlet filter is due for cleaning",
  "Pressure is back to normal",
];

/** A board with texts: a `log`, a `message`, a `report` in JSON, and a `console` for input. */
export function talk({ clock, seed, changed }: Housing): Part {
  const wander = drift(seed, 3 * MINUTE);
  // With a drift between -1 and 1 this stays from 2.1 to 2.7 bar, below the report's limit of 3.
  const pressure = (time: number) => round(2.4 + 0.3 * wander(time), 2);
  // `said` and `changes` hold the same times and have to be trimmed together.
  const said = new Map<number, string>();
  const changes: number[] = [];

  /** The platform stores one value for each millisecond, so no two lines of a burst may share one. */
  const say = (line: string) => {
    // Three lines said at 1000 get 1000, 1001 and 1002, so a long burst runs ahead of the clock.
    // The times in `changes` stay in rising order.
    const time = Math.max(clock.now(), (changes.at(-1) ?? 0) + 1);
    said.set(time, line);
    // `push` returns the new length, so beyond 2000 lines the oldest leaves both collections.
    if (changes.push(time) > LINES_KEPT) said.delete(changes.shift()!);
    changed();
  };
  // Without a said line, the routine moves on every 10 seconds and repeats after its eleven lines,
  // in 110 seconds.
  const log: Signal = {
    changes,
    at: (time) =>
      said.get(time) ?? ROUTINE[Math.floor(time / (10 * SECOND)) % ROUTINE.length]!(pressure(time)),
  };
  const report = (time: number) => ({
    mode: "auto",
    pressure: { bar: pressure(time), limit: 3 },
    valves: [true, false],
    fault: null,
  });

  const answer = (word: string, rest: string) => {
    switch (word) {
      case "help":
        return "status, selftest, burst <lines>, echo <words>";
      case "status":
        return { ...done, ...report(clock.now()) };
      case "selftest":
        SELF_TEST.forEach(say);
        return "Passed, with 1 warning";
      case "burst":
        // A count above 2000 is cut to 2000. Text that isn't a number gives NaN, so the loop
        // doesn't run and the answer is still `done`.
        for (let line = 1; line <= Math.min(Number(rest), LINES_KEPT); line++) say(`burst line ${line}`);
        return done;
      case "echo":
        say(rest);
        return rest;
      default:
        return refused(`Unknown command ${word}`);
    }
  };

  return {
    signals: {
      log,
      message: { at: (time) => MESSAGES[Math.floor(time / (2 * MINUTE)) % MESSAGES.length]! },
      report: { at: (time) => JSON.stringify(report(time)) },
    },
    commands: {
      console({ value }) {
        // Splitting and joining on single spaces leaves the spacing of the echoed words unchanged.
        const [word = "", ...rest] = toText(value).split(" ");
        return answer(word, rest.join(" "));
      },
    },
  };
}
