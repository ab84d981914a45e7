import type { HubChannel, HubDevice, HubLive, LiveStates } from "./HubHome";

const uses = {
  switch: ["output", "flag", "zigbee", "wled"],
  level: ["dac"],
  reading: ["sensor", "adc", "input", "energy", "counter"],
  action: ["scene", "ir", "rf"],
};

export const channelsOf = (live: HubLive | undefined, use: keyof typeof uses): HubChannel[] =>
  live?.channels.filter(({ kind }) => uses[use].includes(kind)) ?? [];

export const switchesOf = (live: HubLive | undefined) => channelsOf(live, "switch");

export const isOn = ({ value }: HubChannel) => value > 0;

export const channelKey = ({ kind, index }: HubChannel) => `${kind} ${index}`;

export const hubOn = (device: HubDevice, live: HubLive | undefined): boolean =>
  live?.online === true && (device.kind === "wled" ? live.wled?.on === true : switchesOf(live).some(isOn));

/** A web page that the hub can't open says nothing about the device behind it. */
export const isSilent = ({ kind }: HubDevice, live: HubLive | undefined) =>
  kind !== "web" && kind !== "panel" && live?.online === false;

const kindCodes: Readonly<Record<string, number>> = {
  output: 1,
  ir: 2,
  rf: 3,
  scene: 4,
  dac: 9,
  flag: 10,
  zigbee: 12,
  wled: 17,
};

/** A command to a channel: 0 is off, 1 is on or run, and levels go to 100. */
export interface HubOrder {
  readonly device: HubDevice;
  /** Undefined for a whole light. */
  readonly channel?: HubChannel | undefined;
  readonly to: number;
  /** When a key of a remote control was pressed. It makes each press a command of its own. */
  readonly at?: number | undefined;
}

/** The channel only runs something, and has no state to show. */
export const isRun = ({ channel }: HubOrder) => channel !== undefined && uses.action.includes(channel.kind);

export const controlOf = ({ kind, index }: HubChannel, to: number) => {
  const isLevel = uses.level.includes(kind);
  return { kind: kindCodes[kind], index, mode: isLevel ? 0 : to, value: isLevel ? to : 0 };
};

/** The commands that turn off everything that is on. */
export const lightsOut = (devices: readonly HubDevice[], states: LiveStates): HubOrder[] =>
  devices.flatMap((device): HubOrder[] => {
    const live = states.get(device.id);
    if (!hubOn(device, live)) return [];
    if (device.kind === "wled") return [{ device, to: 0 }];
    return switchesOf(live)
      .filter(isOn)
      .map((channel) => ({ device, channel, to: 0 }));
  });

/** The expected states after a command. */
export const withOrder = (states: LiveStates, order: HubOrder): LiveStates => {
  const { device, channel, to } = order;
  const live = states.get(device.id);
  if (!live || isRun(order)) return states;
  const wled = live.wled && !channel ? { ...live.wled, on: to > 0 } : live.wled;
  const channels = live.channels.map((one) =>
    channel && channelKey(one) === channelKey(channel) ? { ...one, value: to } : one,
  );
  return new Map(states).set(device.id, { ...live, wled, channels });
};
