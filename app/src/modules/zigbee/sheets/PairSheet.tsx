/*
 * Shows a sheet with a countdown while a gateway lets new devices join, and counts those that have
 * joined. `useFound` loads the status every two seconds and compares its device count with the
 * first one it had. The countdown runs on the clock alone, but drops to zero as soon as a status
 * says that joining is closed.
 */
import { useState } from "react";
import DoneIcon from "~icons/material-symbols/check-rounded";
import StopIcon from "~icons/material-symbols/close-rounded";
import HubIcon from "~icons/material-symbols/hub-outline-rounded";
import {
  Ks,
  KsCircularProgress,
  KsGradientButton,
  KsSheet,
  KsStatusPill,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { clamp } from "@/utils/round";
import { useNow } from "@/utils/useNow";
import { joinSeconds } from "../ZbCommand";
import type { ZbGateway } from "../ZbGateway";
import styles from "./PairSheet.module.css";

/** How many devices have joined since the first status. Polls until the gateway stops accepting new ones. */
const useFound = (gateway: ZbGateway) => {
  const [isOpen, setOpen] = useState(true);
  const { data, error } = useLoad({
    key: gateway.key,
    every: isOpen ? 2000 : undefined,
    async load() {
      const status = await gateway.status();
      // Once this is false, `every` becomes undefined and the polling ends. The end of the
      // countdown alone doesn't stop it.
      setOpen(status.permit);
      return status;
    },
  });
  const count = data?.devices.length;
  const [baseline, setBaseline] = useState(count);
  // Set while rendering, and only once, as the baseline is defined afterwards. With 4 devices at
  // first and 6 later, `found` is 2; before any status it is 0.
  if (baseline === undefined && count !== undefined) setBaseline(count);
  return { isOpen, found: (count ?? 0) - (baseline ?? count ?? 0), isSilent: error !== undefined };
};

export function PairSheet({ layer, gateway }: { layer: LayerHandle; gateway: ZbGateway }) {
  const { isOpen, found, isSilent } = useFound(gateway);
  const now = useNow("second");
  // Keeps the time of the first render, from which the countdown is measured.
  const [began] = useState(now);
  const left = isOpen ? clamp(joinSeconds - Math.round((now - began) / 1000), 0, joinSeconds) : 0;
  const isOver = left === 0;
  return (
    <KsSheet {...modalOf(layer)} label={S.dvAddDevice}>
      <div className={styles.pairing}>
        <div className={styles.ring}>
          <KsCircularProgress size={104} value={left / joinSeconds} label={S.zbPairing(left)} />
          <HubIcon />
        </div>
        <h2>{S.zbPairing(left)}</h2>
        <p>{isOver ? S.zbNoneBody : S.zbPairingBody}</p>
        <output>
          {found > 0 ? (
            <KsStatusPill label={S.zbFound(found)} color={Ks.palette.success} />
          ) : isSilent ? (
            S.zbNotResponding
          ) : (
            !isOver && S.zbSearching
          )}
        </output>
        <KsGradientButton
          label={found > 0 || isOver ? S.done : S.aeStop}
          icon={found > 0 || isOver ? DoneIcon : StopIcon}
          onPressed={() => layer.close()}
        />
      </div>
    </KsSheet>
  );
}
