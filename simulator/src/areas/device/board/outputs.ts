import { held } from "../held";
import { type Course, scaled, sum } from "../signals";
import { type Circuit, done, type Params, type Part, refused, table, whole } from "./part";

export interface Output {
  readonly name: string;
  /** What its load draws while it is on. */
  readonly watts: number;
  /** When it was on before anybody could switch it. */
  readonly past: Course;
}

/** Relays: "do1", "do2"… With them goes what their loads draw together. */
export function outputs(
  { clock, since, changed }: Circuit,
  wired: readonly Output[],
  countsFromZero = false,
) {
  const relays = wired.map(({ past }) => held(past, since));
  const first = countsFromZero ? 0 : 1;
  const values = () => relays.map((relay, at) => ({ id: at + first, value: relay.at(clock.now()) }));

  const switchFrom =
    (base: number) =>
    ({ index, value }: Params) => {
      const relay = relays[whole(index) - base];
      if (!relay) return refused("No such output");
      relay.set(whole(value) ? 1 : 0, clock.now());
      changed();
      return { ...done, index: whole(index), value: relay.at(clock.now()) };
    };
  const addressing = countsFromZero
    ? { out_rpc: "setRelay", out_base: 0 }
    : { out_rpc: "setOutput", out_base: 1 };

  const part: Part = {
    info: { output_num: wired.length, io_map: { ...addressing, out_key: "do" } },
    signals: Object.fromEntries(relays.map((relay, at) => [`do${at + 1}`, relay])),
    commands: {
      getAllOutputs: () => ({ ...done, values: values() }),
      setOutput: switchFrom(1),
      ...(countsFromZero && { setRelay: switchFrom(0) }),
    },
    sections: {
      output: table(
        "data",
        wired.map(({ name }, at) => ({
          id: at + 1,
          name,
          type: 0,
          enable: 1,
          reverse: 0,
          group: 0,
          delay_time: 0,
        })),
      ),
    },
  };
  /** Watts, all loads together. */
  const load = sum(...relays.map((relay, at) => scaled(relay, wired[at]!.watts)));
  return { part, load };
}
