import type { Ground } from "../../../ground";
import { CONTROLLER_INPUTS, CONTROLLER_OUTPUTS } from "../models";
import type { ChannelName } from "./channelNames";

const numbered = (kind: "di" | "do", names: readonly string[]): ChannelName[] =>
  names.map((name, at) => ({ key: `${kind}${at + 1}`, name, confirm: false }));

/** The demo company uses the names of the boards themselves. The channels of the dock have no names yet. */
export function demoChannelNames(world: Ground & { channelNames: Map<string, readonly ChannelName[]> }) {
  const name = (device: string, ...channels: ChannelName[][]) =>
    world.channelNames.set(world.devices.named(device)!.record.id, channels.flat());
  const outputs = CONTROLLER_OUTPUTS.map((output) => output.name);
  name("KC8-1001", numbered("do", outputs), numbered("di", CONTROLLER_INPUTS));
  name("KW4-8001", numbered("do", ["Roof pump", "Garden pump", "Drain valve", "Sprinklers"]));
  return {};
}
