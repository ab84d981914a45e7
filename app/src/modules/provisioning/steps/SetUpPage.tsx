/*
 * Guides a person through setting up one device over Bluetooth or over the device's own hotspot.
 * Two small views fix the transport, then a check makes sure that the address names a device
 * before the page itself is mounted. The page gets a flow and its current step from `useSetUp` and
 * draws the body that belongs to that step. The bodies call back into the flow, and the flow's
 * store then gives the next step, so the page holds no progress of its own.
 */
import { Navigate, useSearchParams } from "react-router";
import BluetoothIcon from "~icons/material-symbols/bluetooth-rounded";
import HotspotIcon from "~icons/material-symbols/wifi-tethering-rounded";
import { KsAppBar } from "@/config/themes";
import { S } from "@/generated/S";
import { pathTo } from "@/utils/paths";
import { useUnsavedGuard } from "@/widgets/page/openForms";
import { PageBody } from "@/widgets/page/KsPage";
import { obstacleAdvice } from "../advice";
import { AdviceGuide } from "../AdviceGuide";
import { showClaimLabelSheet } from "../claim/ClaimLabelSheet";
import type { Step } from "../flow/Step";
import { Guide } from "../Guide";
import { canBeClaimed, type Transport } from "../SetUpRequest";
import { DoneStep } from "./DoneStep";
import { JoinStep } from "./JoinStep";
import { Milestones } from "./Milestones";
import { NetworksStep } from "./NetworksStep";
import { PinStep } from "./PinStep";
import { SendingStep } from "./SendingStep";
import { useSetUp } from "./useSetUp";

export const EspBleProvisioningView = () => <ForNamedDevice transport="ble" />;

export const EspSoftApView = () => <ForNamedDevice transport="softap" />;

/**
 * An absent name and an empty one both lead back to the landing page, with the tab of this
 * transport in the address. `replace` keeps the nameless address out of the history, because going
 * back to it would only redirect again.
 */
const ForNamedDevice = ({ transport }: { transport: Transport }) => {
  const name = useSearchParams()[0].get("name");
  if (!name) return <Navigate to={pathTo("/provisioningLanding", { tab: transport })} replace />;
  // The key forces a new mount when the name changes. `useSetUp` creates its handover and flow
  // once per mount, so without the key another device's name would still be served by the flow of
  // the first.
  return <SetUpPage key={name} transport={transport} />;
};

/**
 * "stuck", "sending" and "done" have no title of their own and fall through to the general one.
 */
const titleOf = ({ at }: Step) => {
  if (at === "pin" || at === "join") return S.connectToDevice;
  if (at === "connecting") return S.connectingToDevice;
  return at === "networks" ? S.selectWifiNetwork : S.deviceProvisioning;
};

const SetUpPage = ({ transport }: { transport: Transport }) => {
  const { flow, request, step, leave } = useSetUp(transport);
  // The guard is on for as long as the step isn't "done", so a finished set-up is left without a
  // question. The returned function lifts it early, which `claim` needs.
  const release = useUnsavedGuard(step.at !== "done", {
    title: S.areYouSure,
    message: S.exitDeviceProvisioning,
    confirmLabel: S.yes,
    cancelLabel: S.cancel,
  });
  // Offered when the device is out of reach but can be claimed, so the step is still "stuck" and
  // the guard still on. The order matters: the flow is told first, because `useSetUp` reads
  // `flow.outcome` after the page is gone, and the guard is released before leaving, or people
  // would be asked whether to exit. A sheet that ends without a claim changes nothing.
  const claim = async () => {
    if (!(await showClaimLabelSheet({ ...request, serial: request.deviceName }))) return;
    flow.claimedByHand();
    release();
    leave();
  };

  return (
    <>
      <KsAppBar title={titleOf(step)} subtitle={request.name} />
      <main>
        <PageBody>
          <Milestones step={step} />
          {step.at === "join" && <JoinStep name={request.name} onReady={() => void flow.ready()} />}
          {step.at === "pin" && (
            <PinStep {...step} name={request.name} onPin={(pin) => void flow.enterPin(pin)} />
          )}
          {step.at === "connecting" && (
            <Guide
              icon={transport === "ble" ? BluetoothIcon : HotspotIcon}
              mood="busy"
              title={S.pvConnecting(request.name)}
              text={transport === "ble" ? S.bleHelpMessage : S.pvApprove}
            />
          )}
          {step.at === "stuck" && (
            <AdviceGuide
              advice={obstacleAdvice(step.obstacle, request)}
              transport={transport}
              onAgain={() => void flow.connect()}
              // It may be on the Wi-Fi already, where its hotspot is gone.
              onClaim={step.obstacle === "outOfReach" && canBeClaimed(request) ? claim : undefined}
            />
          )}
          {step.at === "networks" && <NetworksStep {...step} name={request.name} flow={flow} />}
          {step.at === "sending" && <SendingStep step={step} request={request} flow={flow} />}
          {step.at === "done" && <DoneStep step={step} name={request.name} flow={flow} onLeave={leave} />}
        </PageBody>
      </main>
    </>
  );
};
