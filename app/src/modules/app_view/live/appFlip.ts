import { ksConfirm, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { namesOf } from "@/modules/device/QuickPower";
import { thud, tick } from "@/platform/haptics";
import * as read from "@/utils/read";
import { asksFirst } from "@/utils/services/brand/channelNames";
import type { ChannelNamesStore } from "@/utils/services/brand/ChannelNamesStore";
import { isDenied } from "@/utils/services/device/callDevice";
import type { OffWins } from "@/utils/services/device/OffWins";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { isDeviceRef } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { appOutputOf, boolSendValue } from "../values/codec";
import { buildPayload } from "../values/payload";
import { replyRefuses } from "../values/reply";
import { appNameOf } from "../values/words";
import type { AppLive } from "./AppLive";

export interface Sender {
  readonly widget: AppWidget;
  readonly live: AppLive;
  readonly channelNames: Pick<ChannelNamesStore, "load">;
  /** Once its tile has left the screen, nothing more is asked, sent or said. */
  readonly isShown: () => boolean;
  /** Called as the command goes out. */
  readonly onSend?: () => void;
}

/** Whether a tile has a command to send, for somebody who may. */
export const maySend = ({ bind }: AppWidget, control: boolean): boolean =>
  control && bind.rpc !== undefined && isDeviceRef(bind.deviceId);

/** The question that the design wants asked before a command. True where it wants none. */
export const designAgrees = async (widget: AppWidget): Promise<boolean> => {
  const { confirm, confirmText } = widget.opts;
  if (confirm !== true) return true;
  const title = read.text(confirmText) ?? S.avConfirmSend(appNameOf(widget));
  return ksConfirm({ title, message: "", confirmLabel: S.yes });
};

/** The company's question for outputs that drive real equipment. It is asked, too, when nobody can tell. */
const companyAgrees = async ({ widget, channelNames, isShown }: Sender, on: boolean) => {
  const { deviceId, channel } = widget.bind;
  if (deviceId === undefined || channel === undefined) return true;
  const names = await namesOf(channelNames, deviceId);
  // The company marks "do2", also where the device reports that output as "relay2".
  const output = appOutputOf(channel);
  if (!asksFirst(channel, names) && !(output && asksFirst(`do${output.index}`, names))) return true;
  const label = appNameOf(widget);
  const title = on ? S.chConfirmOn(label) : S.chConfirmOff(label);
  return isShown() && ksConfirm({ title, message: S.chConfirmBody, confirmLabel: S.yes });
};

/** Sends a value and says so when the device refuses it or can't be reached. True when it was taken. */
export const appSend = async (
  { widget, live, isShown, onSend }: Sender,
  value: unknown,
): Promise<boolean> => {
  tick();
  onSend?.();
  const { ok, response, error } = await live.request(widget, buildPayload(widget.bind, value));
  if (ok && !replyRefuses(response)) return true;
  if (!isShown()) return false;
  thud();
  const label = appNameOf(widget);
  const usual = ok ? [label, S.avNotAccepted].filter(Boolean).join(": ") : S.dvCantReach(label);
  // A refusal may repeat the password that it refuses.
  const isSecret = widget.type === "password" && !isDenied(error);
  showSnack(isSecret ? usual : whyNotSwitched(error, label, usual));
  return false;
};

/** Switches an output after the design's question and the company's. Undefined when nothing was sent. */
export const appFlip = async (
  sender: Sender & { offWins: OffWins },
  on: boolean,
): Promise<boolean | undefined> => {
  const { widget, live, isShown, offWins } = sender;
  if (!(await designAgrees(widget)) || !isShown()) return undefined;
  if (!(await companyAgrees(sender, on)) || !isShown()) return undefined;
  const value = boolSendValue(widget.bind, on);
  const send = () => appSend(sender, value);
  // A command that doesn't set a state might switch it on again.
  if (!widget.bind.rpc?.startsWith("set")) return send();
  return offWins.send(on, send, () => live.request(widget, buildPayload(widget.bind, value)));
};
