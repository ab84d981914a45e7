import type { JsonObject } from "@kestrin/client";
import { useState } from "react";
import { ksConfirm, openLayer, showSuccessNotification } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { toBase64 } from "@/platform/base64";
import { tick } from "@/platform/haptics";
import { pickOne } from "@/widgets/pick/PickSheet";
import type { PanelMethod } from "../rpc/methods";
import { panelFailText } from "../rpc/panelFailure";
import { panelRpc } from "../rpc/panelRpc";
import { screenshotBytes } from "../rpc/readers";
import { AlertSheet } from "./AlertSheet";
import type { PanelStatus } from "./PanelStatus";
import { sourceChoices } from "./statusWording";
import type { Panel } from "./usePanel";

interface Order {
  readonly method: PanelMethod;
  readonly params?: JsonObject;
  readonly done?: string | undefined;
}

const changesScreen = new Set<PanelMethod>(["switchSource", "lock", "sleep", "wake"]);

/** What a panel can be told to do, one thing at a time, and the last picture of its screen. */
export const useScreenActions = (panel: Panel, status: PanelStatus) => {
  const { client } = useServices();
  const [shot, setShot] = useState<string>();

  const show = (reply: unknown) => {
    const bytes = screenshotBytes(reply);
    if (!bytes) throw new Error("The reply holds no picture");
    // The engine goes by the bytes, so a JPEG shows as well.
    setShot(`data:image/png;base64,${toBase64(bytes)}`);
  };
  const action = useAction({
    async run({ method, params }: Order) {
      tick();
      const reply = await panelRpc(client, panel.id, method, params);
      if (method === "screenshot") show(reply);
      if (changesScreen.has(method)) void panel.status.reload();
    },
    idOf: ({ method }) => method,
    oneAtATime: true,
    toasts: true,
    done: (_, { done }) => done,
    failed: panelFailText,
  });

  const sendAlert = async (alert: JsonObject) => {
    await panelRpc(client, panel.id, "alert", alert);
    showSuccessNotification(S.pcAlertSent);
  };
  const pickSource = () =>
    pickOne({ title: S.pcShow, choices: sourceChoices(status), chosen: status.activeSource });
  const confirmReboot = () =>
    ksConfirm({
      title: S.pcRebootTitle,
      message: S.pcRebootBody,
      confirmLabel: S.pcReboot,
      cancelLabel: S.pcCancel,
      danger: true,
    });

  /** Asks first what the method needs to know. */
  const start = async (method: PanelMethod, done?: string) => {
    if (method === "alert") await openLayer((layer) => <AlertSheet layer={layer} send={sendAlert} />);
    else if (method === "switchSource") {
      const source = await pickSource();
      if (source) await action.run({ method, params: { id: source.id }, done });
    } else if (method !== "reboot" || (await confirmReboot())) await action.run({ method, done });
  };

  return { shot, start, isBusy: action.isBusy };
};
