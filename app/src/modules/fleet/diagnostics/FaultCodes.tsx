/*
 * Lists a vehicle's stored fault codes and lets those who may control it ask the tracker to clear
 * them. The codes come from the parent's snapshot and the command goes out through `useTracker`.
 * Nothing is removed here after clearing: codes disappear once a later snapshot comes without
 * them.
 */
import ClearIcon from "~icons/material-symbols/delete-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsButton, KsCard } from "@/config/themes";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { FleetPermissions } from "../data/FleetPermissions";
import { useTracker, type TrackerOrder } from "../vehicle/useTracker";
import styles from "./FaultCodes.module.css";

interface Props extends Pick<TrackerOrder, "id" | "name"> {
  codes: readonly string[];
}

/**
 * What remains in `vehicle` is the id and name, which are spread into the order below.
 */
export const FaultCodes = ({ codes, ...vehicle }: Props) => {
  const canControl = FleetPermissions.canControl(useViewer());
  const tracker = useTracker();
  // Wording for the order: its label, and the messages for success and failure.
  const words = { label: S.fxClearDtc, done: S.fxClearRequested, failed: S.fxNoReach };
  // Without the right to control, the button is left out; without codes, it is disabled. The
  // snapshot may repeat a code, and the `Set` reduces P0301, P0301 to one, as each code is also
  // its React key.
  return (
    <KsCard>
      <div className={styles.head}>
        <h2>
          <WarningIcon color={Ks.ink(Ks.palette.warning)} />
          {S.fxCodes}
        </h2>
        {canControl && (
          <KsButton
            look="outlined"
            icon={ClearIcon}
            busy={tracker.isBusy()}
            disabled={codes.length === 0}
            onClick={() => void tracker.run({ ...vehicle, method: "clearDtc", ...words })}
          >
            {S.fxClearDtc}
          </KsButton>
        )}
      </div>
      <p className={styles.codes}>
        {codes.length === 0
          ? S.fxNoCodes
          : [...new Set(codes)].map((code) => (
              <strong key={code} style={{ color: Ks.ink(Ks.palette.danger) }}>
                {code}
              </strong>
            ))}
      </p>
      <p className={styles.note}>{S.fxClearNote}</p>
    </KsCard>
  );
};
