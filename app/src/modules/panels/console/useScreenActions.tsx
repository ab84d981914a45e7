/*
 * Runs the commands for a panel's screen and keeps the last screenshot in state. A component calls
 * `start`, which first gets what the method needs, such as a source or a confirmation, and then
 * passes an Order to the action, which makes the call. Alerts take another path: their sheet sends
 * them through sendAlert, without the action.
 */
import type { JsonObject } from "@kestrin/client";
import { useState } from "react";
import { ksConfirmLoss, openLayer, showSuccessNotification } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { tick } from "@/platform/haptics";
import { pickOne } from "@/widgets/pick/PickSheet";
import { decodePicture } from "../rpc/decodePicture";
import type { PanelMethod } from "../rpc/methods";
import { panelToasts } from "../rpc/panelFailure";
import { screenshotBytes } from "../rpc/readers";
import { usePanelCall } from "../rpc/usePanelCall";
import { AlertSheet } from "./AlertSheet";
import type { PanelStatus } from "./PanelStatus";
import { sourceChoices } from "./statusWording";
import type { Panel } from "./usePanel";
import { thing } from "@/utils/services/device/thing";

interface Order {
  readonly method: PanelMethod;
  readonly params?: JsonObject;
  readonly done?: string | undefined;
}

/**
 * These methods alter what the status reports, so it is read again after them.
 */
const changesScreen = new Set<PanelMethod>(["switchSource", "lock", "sleep", "wake"]);

/** The commands for a panel's screen, one at a time, and its last screenshot. */
export const useScreenActions = (panel: Panel, status: PanelStatus) => {
  const call = usePanelCall(panel.id);
  // The `src` of the decoded picture, undefined until a screenshot has come in.
  const [shot, setShot] = useState<string>();

  const action = useAction({
    async run({ method, params }: Order) {
      tick();
      const reply = await call(method, params);
      // The state is set only after decoding, so if that throws, the former screenshot stays.
      if (method === "screenshot") setShot((await decodePicture(screenshotBytes(reply))).src);
      // Not awaited: the action ends with the panel's reply, and the new status arrives later.
      if (changesScreen.has(method)) void panel.status.reload();
    },
    idOf: ({ method }) => method,
    command: () => ({ to: thing(panel.id, "screen"), stops: false, name: panel.name }),
    oneAtATime: true,
    done: (_, { done }) => done,
    ...panelToasts,
  });

  // A failed call throws to the sheet before the success notice is reached.
  const sendAlert = async (alert: JsonObject) => {
    await call("alert", alert);
    showSuccessNotification(S.pcAlertSent);
  };
  const pickSource = () =>
    pickOne({ title: S.pcShow, choices: sourceChoices(status), chosen: status.activeSource });
  const confirmReboot = () => ksConfirmLoss(S.pcRebootTitle, S.pcRebootBody, S.pcReboot);

  /** Asks for the method's parameters first. */
  const start = async (method: PanelMethod, done?: string) => {
    // Alert and switchSource are dealt with first, so the last branch has the methods without
    // parameters. Of those only reboot asks for confirmation, and declining it sends nothing;
    // "lock" skips the question, because `||` stops at the first true operand.
    if (method === "alert")
      await openLayer((layer) => <AlertSheet layer={layer} panelId={panel.id} send={sendAlert} />);
    else if (method === "switchSource") {
      const source = await pickSource();
      // Without a chosen source nothing is sent.
      if (source) await action.run({ method, params: { id: source.id }, done });
    } else if (method !== "reboot" || (await confirmReboot())) await action.run({ method, done });
  };

  return { shot, start, isBusy: action.isBusy };
};
