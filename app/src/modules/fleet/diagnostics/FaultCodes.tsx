import ClearIcon from "~icons/material-symbols/delete-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsButton, KsCard } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { FleetPermissions } from "../data/FleetPermissions";
import { FleetRepository } from "../data/FleetRepository";
import styles from "./FaultCodes.module.css";

export const FaultCodes = ({ deviceId, codes }: { deviceId: string; codes: readonly string[] }) => {
  const { client } = useServices();
  const canControl = FleetPermissions.canControl(useViewer());
  const clear = useAction({
    run: () => FleetRepository.clearDtc(client, deviceId),
    done: S.fxClearRequested,
    failed: () => S.fxNoReach,
  });
  return (
    <KsCard>
      <div className={styles.head}>
        <h2>
          <WarningIcon aria-hidden color={Ks.ink(Ks.palette.warning)} />
          {S.fxCodes}
        </h2>
        {canControl && (
          <KsButton
            look="outlined"
            icon={ClearIcon}
            busy={clear.isBusy()}
            disabled={codes.length === 0}
            onClick={() => void clear.run()}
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
