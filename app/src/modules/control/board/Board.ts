import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { tellPositions } from "@/modules/device/outputs";
import type { LiveValues } from "@/utils/services/live/LiveValues";
import { LightApi, type LightState } from "../lights/LightApi";
import { BoardApi, channelsUpTo, type Counts, type Kind } from "./BoardApi";
import { Control, type Wiring } from "./Control";
import type { DeviceLink } from "./DeviceLink";

/** What is switched has the value 1 or 0. */
export type Channel = Control<{ value: number }>;

interface Needs {
  /** For what the device is about to say of its outputs. */
  readonly ask: () => ReturnType<LiveValues["ask"]>;
  readonly capabilities: () => Promise<DeviceCapabilities | undefined>;
  readonly mayControl: () => boolean;
  readonly onFailed: (error: unknown) => void;
}

const setters: Partial<Record<Kind, string>> = { flag: "setFlag", dac: "setDac", counter: "setCounter" };

const asState = async (answer: Promise<number | undefined>) => {
  const value = await answer;
  return value === undefined ? undefined : { value };
};

/** The channels and lights of one controller, for as long as its page is open. */
export class Board {
  readonly link: DeviceLink;
  readonly autoOta: Channel;
  readonly #needs: Needs;
  readonly #channels = new Map<string, Channel>();
  readonly #lights = new Map<number, Control<LightState>>();

  constructor(link: DeviceLink, needs: Needs) {
    this.link = link;
    this.#needs = needs;
    this.autoOta = this.#control((change) => link.rpc("setAutoOta", change));
  }

  channel(kind: Kind, number: number): Channel {
    const key = `${kind}${number}`;
    const channel =
      this.#channels.get(key) ?? this.#control(({ value = 0 }) => this.#set(kind, number, value));
    this.#channels.set(key, channel);
    return channel;
  }

  light(id: number): Control<LightState> {
    const light = this.#lights.get(id) ?? this.#control((change) => LightApi.set(this.link, id, change));
    this.#lights.set(id, light);
    return light;
  }

  /** At once, whatever else is on its way. Fails when the device doesn't do it. */
  async switchOutput(number: number, on: boolean, isWished?: () => boolean): Promise<void> {
    // The right can run out while a question is open.
    if (!this.#needs.mayControl()) throw new Error("No right to control");
    await this.#set("output", number, Number(on), isWished);
  }

  /** Tells why a command failed, while the page is open. */
  tellFailure(error: unknown) {
    this.#needs.onFailed(error);
  }

  /** Gives the counts. The values are all asked for at once then, and each shows as it comes. */
  async load(): Promise<Counts> {
    const { link } = this;
    const capabilities = this.#capabilities();
    capabilities.catch(() => undefined);
    const counts = await BoardApi.counts(link);
    this.#readTogether("output", counts, async () => {
      link.capabilities = await capabilities;
      const told = this.#needs.ask();
      const positions = await BoardApi.positions(link, "getAllOutputs", link.capabilities.io_map.out_base);
      const known = [...positions].flatMap(([channel, value]) =>
        value === undefined ? [] : [{ channel, on: value === 1 }],
      );
      tellPositions(told, link.capabilities, known);
      return positions;
    });
    this.#readTogether("input", counts, () => BoardApi.positions(link, "getAllInputs"));
    for (const kind of ["adc", "counter", "flag", "dac"] as const)
      for (const number of channelsUpTo(counts[kind]))
        void this.channel(kind, number).read(asState(BoardApi.value(link, kind, number)));
    void this.autoOta.read(asState(BoardApi.autoOta(link)));
    return counts;
  }

  async loadLights() {
    const lights = await LightApi.list(this.link);
    for (const { id } of lights) void this.readLight(id);
    return lights;
  }

  readLight(id: number): Promise<void> {
    return this.light(id).read(LightApi.state(this.link, id));
  }

  close() {
    for (const control of [...this.#channels.values(), ...this.#lights.values()]) control.cancel();
  }

  #readTogether(kind: Kind, counts: Counts, ask: () => Promise<Map<number, number | undefined>>) {
    if (counts[kind] === 0) return;
    const answer = ask();
    for (const number of channelsUpTo(counts[kind]))
      void this.channel(kind, number).read(asState(answer.then((values) => values.get(number))));
  }

  async #capabilities() {
    return (await this.#needs.capabilities()) ?? DeviceCapabilities.standard;
  }

  async #set(kind: Kind, index: number, value: number, isWished?: () => boolean) {
    const { link } = this;
    const setter = setters[kind];
    if (setter) return link.rpc(setter, { index, value });
    if (kind !== "output") throw new Error("An input can't be set");
    // On a guess, a device that counts from 0 would switch the next output.
    link.capabilities ??= await this.#capabilities();
    const { method, params } = DeviceCapabilities.outputCall(link.capabilities, index, value === 1);
    return link.rpc(method, params, isWished);
  }

  #control<State extends object>(send: Wiring<State>["send"]) {
    const { mayControl, onFailed } = this.#needs;
    // The right can run out while a question or a sheet is open.
    return new Control<State>({
      send: (change) => (mayControl() ? send(change) : Promise.reject(new Error("No right to control"))),
      onFailed,
    });
  }
}
