/*
 * Closes a set-up whose device has joined the Wi-Fi. A claimed device leaves only the way back to
 * the dashboard. For one that isn't claimed, the page offers to scan its label, and a successful
 * claim is reported to the flow, while leaving without it stays possible.
 */
import DoneIcon from "~icons/material-symbols/check-rounded";
import { KsButton, KsGradientButton, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import type { SetUpFlow } from "../flow/SetUpFlow";
import type { StepAt } from "../flow/Step";
import { Guide } from "../Guide";
import { ScanLabel } from "./ScanLabel";

interface Props {
  step: StepAt<"done">;
  name: string;
  flow: SetUpFlow;
  onLeave: () => void;
}

export const DoneStep = ({ step: { network, isClaimed, added }, name, flow, onLeave }: Props) => {
  // Shown in both cases; what the claim added, if known, follows in the same paragraph.
  const onWifi = S.pvOnWifi(name, network.name);
  return (
    <Guide
      icon={DoneIcon}
      mood="good"
      title={isClaimed ? S.claimingMessageSuccess : S.provisionedSuccessfully}
      text={added ? `${onWifi} ${S.claimLabelAdded(added)}` : onWifi}
    >
      {isClaimed ? (
        <KsGradientButton label={S.returnToDashboard} onPressed={onLeave} />
      ) : (
        <>
          {/* The claim code of a device that was picked from a list is unknown. */}
          <KsNote text={S.pvClaimNext} boxed />
          <ScanLabel onClaimed={() => flow.claimedByHand(network)} />
          <KsButton look="text" onClick={onLeave}>
            {S.returnToDashboard}
          </KsButton>
        </>
      )}
    </Guide>
  );
};
