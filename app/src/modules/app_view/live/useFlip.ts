import { ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { namesOf, whyAsked } from "@/modules/device/QuickPower";
import * as read from "@/utils/read";
import { asksFirst } from "@/utils/services/brand/channelNames";
import { whileExpected } from "@/utils/whileExpected";
import type { AppWidget } from "../design/AppWidget";
import { boolSendValue, switchedOutput } from "../values/codec";
import { appNameOf } from "../values/words";
import { setsState, useCommand } from "./useCommand";

/** Asks for confirmation if the design wants that. True if people agree, or if it doesn't. */
export const designAgrees = async (widget: AppWidget): Promise<boolean> => {
  const { confirm, confirmText } = widget.opts;
  if (confirm !== true) return true;
  const title = read.text(confirmText) ?? S.avConfirmSend(appNameOf(widget));
  return ksConfirm({ title, message: "", confirmLabel: S.yes });
};

/** Opening and closing undo each other, so neither may be repeated automatically seconds later. */
const doors = ["garage", "lock"];

export const useFlip = (widget: AppWidget) => {
  const { channelNames } = useServices();
  const { type, bind } = widget;
  const isState = setsState(bind);
  const isDoor = doors.includes(type);

  /** For outputs that drive real equipment. Also asks if the marks are unknown. */
  const companyAgrees = async (on: boolean, isShown: () => boolean) => {
    const { deviceId, channel } = bind;
    // The company's mark is for "do2" even if the device reports that output as "relay2", or the tile shows another
    // reading.
    const output = switchedOutput(bind);
    if (deviceId === undefined || (channel ?? output) === undefined) return true;
    const names = await whileExpected(namesOf(channelNames, deviceId, on));
    const isMarked = [channel ?? "", `do${output}`].some((key) => asksFirst(key, names));
    const message = whyAsked(names, isMarked);
    if (!message) return true;
    const label = appNameOf(widget);
    const title = on ? S.chConfirmOn(label) : S.chConfirmOff(label);
    return isShown() && ksConfirm({ title, message, confirmLabel: S.yes });
  };

  const { run, ...command } = useCommand<boolean>(
    widget,
    (on) => ({
      value: boolSendValue(bind, on),
      stops: isState && (isDoor || !on),
      once: isDoor,
      each: !isState,
      ...(type === "lock" && !on && { does: { type: "unlock" } }),
    }),
    async (on, isShown) => (await designAgrees(widget)) && isShown() && companyAgrees(on, isShown),
  );
  return {
    ...command,
    /** In an unknown state it may be running, so it is switched off first, if it can report that it has stopped. */
    turn: (isOn: boolean | undefined) =>
      void run(isOn === undefined ? isDoor || !(isState && bind.key) : !isOn),
  };
};
