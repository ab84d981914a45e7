/*
 * Shows cards by how they can be used, then the palette on icon chips, then empty states inside
 * cards that have no padding of their own.
 */
import CloudOffIcon from "~icons/material-symbols/cloud-off-rounded";
import DevicesIcon from "~icons/material-symbols/devices-other-rounded";
import DropIcon from "~icons/material-symbols/water-drop-rounded";
import { Ks, KsButton, KsCard, KsEmptyState, KsIconChip } from "@/config/themes";
import { Row } from "../Row";

export const title = "Cards";

/**
 * Passed where the mere presence of a handler is what the example needs.
 */
const nothing = () => undefined;

/**
 * The card that holds its own button sets `withControls` besides `onTap`; keep the two together
 * when copying it. The chips run over the palette's entries, so a colour added there turns up here
 * by itself. The two empty states differ in their way out: one offers an action and an extra
 * button, the other a retry.
 */
export default function Cards() {
  return (
    <>
      <KsCard>A card that only shows</KsCard>
      <KsCard onTap={nothing} onLongPress={nothing}>
        A card to tap or hold
      </KsCard>
      <KsCard onTap={nothing} withControls>
        <Row>
          <span style={{ flex: 1 }}>A card with a button of its own</span>
          <KsButton look="outlined">Open</KsButton>
        </Row>
      </KsCard>
      <Row>
        {Object.entries(Ks.palette).map(([name, color]) => (
          <KsIconChip key={name} icon={DropIcon} color={color} />
        ))}
      </Row>
      <KsCard padding={0}>
        <KsEmptyState
          icon={DevicesIcon}
          title="No devices yet"
          message="Add your first device to see its readings here."
          actionLabel="Add device"
          onAction={nothing}
          extra={<KsButton look="text">How it works</KsButton>}
        />
      </KsCard>
      <KsCard padding={0}>
        <KsEmptyState
          icon={CloudOffIcon}
          title="Could not load devices"
          message="Check your connection, then try again."
          onRetry={nothing}
        />
      </KsCard>
    </>
  );
}
