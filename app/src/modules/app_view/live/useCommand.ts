import { useEffect, useRef } from "react";
import { useServices, type Services } from "@/core/context/services";
import { isUnderWay } from "@/core/data/useWishes";
import { useAction, type Order } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { tick } from "@/platform/haptics";
import * as read from "@/utils/read";
import { isDenied } from "@/utils/services/device/callDevice";
import { isDeviceNo } from "@/utils/services/failure/failureOf";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { thing } from "@/utils/services/device/thing";
import { commandDevice } from "@/modules/device/commandDevice";
import { isDeviceRef, type AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import type { TileSetting } from "../tiles/TileProps";
import { appOutputOf, switchedOutput } from "../values/codec";
import { buildPayload, hasBrokenTemplate, optimisticValue } from "../values/payload";
import { localCommand } from "../values/localCommand";
import { valueText } from "../values/transform";
import { appNameOf } from "../values/words";
import { zigbeeCommand } from "../values/zigbee";

/**
 * A command from a tile to its device. Each kind of tile states whether it stops something: for a gate, 0 is "Close".
 */
export interface Wanted extends Partial<Pick<Order, "stops" | "once" | "each" | "does">> {
  readonly value: unknown;
}

/** What these send is a secret, and a reply may repeat it: neither ever becomes a reading. */
const secretKinds = new Set(["password", "secureaction"]);

export const maySend = ({ bind }: AppWidget, control: TileSetting["control"]): boolean =>
  control === true && bind.rpc !== undefined && isDeviceRef(bind.deviceId);

/** Whether a command may go out twice. One like "toggle" would undo itself. */
export const setsState = ({ rpc = "" }: AppBinding): boolean => /^(set|zigbee$)/.test(rpc);

/** The parameters of a tile's command, and the thing that it goes to, which is the same in all views. */
export const commandOf = (bind: AppBinding, ...values: readonly [unknown, unknown?]) => {
  const { deviceId, deviceName, channel, rpc, index } = bind;
  const given = buildPayload(bind, ...values);
  const value = optimisticValue(given);
  const zigbee = rpc === "zigbee" ? zigbeeCommand(bind, value) : undefined;
  const params = rpc === "zigbee" ? zigbee?.params : given;
  const output = switchedOutput(bind);
  const named = appOutputOf(channel ?? "")?.index === output ? channel : `do${output}`;
  return {
    to: thing(deviceId ?? "", zigbee?.to ?? named ?? `${rpc} ${index}`),
    params,
    does: { deviceId, deviceName, method: rpc, params },
    /** What shows until the device has answered. */
    value,
    local: bind.payloadTemplate === undefined ? localCommand(bind, value) : undefined,
  };
};

/** Sends a tile's command and gives the reply. Fails when the device refuses or can't be asked. */
export const callByTile = async (
  services: Services,
  { type, bind }: AppWidget,
  { to, params, local }: Partial<ReturnType<typeof commandOf>>,
  isWished?: () => boolean,
): Promise<unknown> => {
  const { deviceId, channel, rpc: method } = bind;
  const isBroken = type === "secureaction" && hasBrokenTemplate(bind);
  if (!isDeviceRef(deviceId) || method === undefined || params === undefined || isBroken)
    throw new Error("The design names no such command");
  const call = { method, params, timeout: 6000 };
  const reply = await commandDevice(
    services,
    to ?? thing(deviceId),
    { call, refusedBy: "tile", local },
    isWished,
  );
  // A bare "ok" or 1 only says that it was done.
  const now = valueText(read.object(reply)["value"]);
  // Deferred, so that the device's answer replaces the wish, which is stored first.
  if (channel !== undefined && now !== "" && !secretKinds.has(type))
    setTimeout(() => services.live.answer(deviceId, channel, now));
  return reply;
};

/**
 * The commands of one tile. `confirm` can ask whether the tile still shows the same device: its answer must not apply
 * to another one.
 */
export const useCommand = <Input>(
  widget: AppWidget,
  wantedFor: (input: Input) => Wanted,
  confirm?: (input: Input, isShown: () => boolean) => Promise<boolean>,
) => {
  const services = useServices();
  const { type, bind } = widget;
  const { deviceId, channel } = bind;
  const name = appNameOf(widget);
  const target = `${deviceId} ${channel}`;
  const shown = useRef<string>(undefined);
  useEffect(() => {
    shown.current = target;
    return () => void (shown.current = undefined);
  }, [target]);
  const isShown = () => shown.current === target;
  const commandFor = (input: Input) => commandOf(bind, wantedFor(input).value);

  const { run, state } = useAction<Input>({
    command(input) {
      const { to, does } = commandFor(input);
      return { to, does, stops: false, name, ...wantedFor(input) };
    },
    // Many a gate takes a second "Open" for "Stop".
    repeats: type !== "cover",
    ...(confirm && { confirm: async (input) => (await confirm(input, isShown)) && isShown() }),
    atOnce(input) {
      tick();
      const { value } = commandFor(input);
      return deviceId === undefined || channel === undefined || value === undefined || secretKinds.has(type)
        ? undefined
        : services.live.wish(deviceId, channel, valueText(value));
    },
    run: (input, _, isWished) => callByTile(services, widget, commandFor(input), isWished),
    failed(error) {
      const usual = isDeviceNo(error) ? `${name}: ${S.avNotAccepted}` : S.dvCantReach(name);
      // A refusal may repeat the password that it refuses.
      return type === "password" && !isDenied(error) ? usual : whyNotSwitched(error, name, usual);
    },
  });
  return { run, state, isBusy: isUnderWay(state), isShown };
};
