/*
 * Shows the progress of sending the Wi-Fi credentials, confirming the connection and claiming the
 * device, and what to do when one of these fails. The stage and the failure in `step` decide
 * everything on the page: the marks of the checklist, the sentence above it and the buttons below.
 */
import RouterIcon from "~icons/material-symbols/router-outline-rounded";
import { ClaimApi } from "../claim/ClaimApi";
import { KsButton, KsGradientButton } from "@/config/themes";
import { S } from "@/generated/S";
import { isConnectionError } from "@/utils/services/failure/failureOf";
import type { SetUpFlow } from "../flow/SetUpFlow";
import type { Stage, StepAt } from "../flow/Step";
import { Guide } from "../Guide";
import { canBeClaimed, type SetUpRequest } from "../SetUpRequest";
import { Checklist, type Item } from "./Checklist";
import { chooseNetwork } from "./chooseNetwork";
import { ScanLabel } from "./ScanLabel";

interface Props {
  step: StepAt<"sending">;
  request: SetUpRequest;
  flow: SetUpFlow;
}

/**
 * The place of each stage in the checklist. Place 2, the success message, has no stage of its own:
 * it is waiting during `confirmation` and done as soon as `claim` begins.
 */
const places: Record<Stage, number> = { wifi: 0, confirmation: 1, claim: 3 };

const itemsOf = ({ step, request }: Props): Item[] => {
  const texts = [S.sendingWifiCredentials, S.confirmingWifiConnection, S.provisionedSuccessfully];
  // Without this row the list ends at the success message.
  if (canBeClaimed(request)) texts.push(S.claimingDevice);
  const now = places[step.stage];
  // Applies to the row of the current stage only. If `confirmation` fails, the rows read done,
  // failed, waiting.
  const present = step.failure ? "failed" : "running";
  return texts.map((text, place) => ({
    text,
    state: place < now ? "done" : place > now ? "waiting" : present,
  }));
};

const sentenceOf = ({ step: { failure, error, network }, request }: Props) => {
  switch (failure) {
    case undefined:
      return S.pvPatience;
    case "wrongPassword":
      return S.pvWrongPassword;
    case "networkNotFound":
      return S.pvNetworkGone;
    case "failed":
    case "noAnswer":
      return S.pvNotJoined;
    // The Wi-Fi part has worked by now, so the sentence says that first and then why the claim
    // failed.
    case "notClaimed":
      // People who joined the hotspot by hand may still be connected to it.
      return request.transport === "softap" && isConnectionError(error)
        ? S.connectToTheWifiYouUsuallyUse
        : `${S.pvOnWifi(request.name, network.name)} ${ClaimApi.why(error)}`;
  }
};

export const SendingStep = (props: Props) => {
  const { flow, step } = props;
  const { network, failure, stage } = step;
  // A failed claim is repeated alone, because the device is already on the network. Before that
  // stage, the network has to be chosen again.
  const again = () => (stage === "claim" ? flow.claimAgain(network) : chooseNetwork(flow, network));
  return (
    <Guide
      icon={RouterIcon}
      mood={failure ? "trouble" : "busy"}
      title={network.name}
      text={sentenceOf(props)}
    >
      <Checklist items={itemsOf(props)} />
      {failure && <KsGradientButton label={S.tryAgain} onPressed={() => void again()} />}
      {failure === "notClaimed" && <ScanLabel onClaimed={() => flow.claimedByHand(network)} />}
      {failure && stage !== "claim" && (
        <KsButton look="text" onClick={() => flow.chooseAgain()}>
          {S.selectWifiNetwork}
        </KsButton>
      )}
    </Guide>
  );
};
