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

export type ChannelCommand = ReturnType<typeof command>;

const command = ({ kind, index }: HubChannel, mode: 0 | 1, value = 0) => ({
  kind: kindCodes[kind],
  index,
  mode,
  value,
});

export const switchCommand = (channel: HubChannel) => command(channel, isOn(channel) ? 0 : 1);
export const runCommand = (channel: HubChannel) => command(channel, 1);
export const levelCommand = (channel: HubChannel, level: number) => command(channel, 0, Math.round(level));

/** The states as they will be once this channel has been switched. */
export const withSwitched = (states: LiveStates, id: string, channel: HubChannel): LiveStates => {
  const live = states.get(id);
  if (!live) return states;
  const value = isOn(channel) ? 0 : 1;
  const channels = live.channels.map((one) =>
    channelKey(one) === channelKey(channel) ? { ...one, value } : one,
  );
  return new Map(states).set(id, { ...live, channels });
};

export const withPower = (states: LiveStates, id: string, on: boolean): LiveStates => {
  const live = states.get(id);
  return live?.wled ? new Map(states).set(id, { ...live, wled: { ...live.wled, on } }) : states;
};
