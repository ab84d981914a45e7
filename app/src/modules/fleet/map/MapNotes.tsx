/*
 * Small notices laid over the map: a chip for an overlay, a warning about old data and a message
 * for a map without vehicles. The message checks in a fixed order. An error counts first, but only
 * while no vehicles are known; then loaded data means that none has a position to show; with
 * neither, it is still loading.
 */
import CloseIcon from "~icons/material-symbols/close-rounded";
import FailedIcon from "~icons/material-symbols/error-outline-rounded";
import NoPlaceIcon from "~icons/material-symbols/location-off-outline-rounded";
import { KsButton, KsIconButton, KsSpinner, type Icon } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import type { Fleet } from "../data/Fleet";
import styles from "./MapNotes.module.css";

/**
 * The text sits in an output element, which screen readers treat as a status, so the change from
 * loading to a count can be announced without moving the focus.
 */
export const OverlayChip = (props: { icon: Icon; children: string; onClear: () => void }) => (
  <div className={styles.chip}>
    <props.icon aria-hidden />
    <output>{props.children}</output>
    <KsIconButton icon={CloseIcon} size={18} label={S.clear} onClick={props.onClear} />
  </div>
);

/** Says that the data is stale: markers that no longer move would look like parked vehicles. */
export const StaleNote = ({ fleet }: { fleet: Load<Fleet> }) =>
  fleet.lastKnown !== undefined && (
    <div className={styles.stale}>
      <Loaded load={fleet} />
    </div>
  );

/** Why the map is without vehicles. */
export const MapMessage = ({ fleet: { data, error, reload } }: { fleet: Load<Fleet> }) => (
  <div className={styles.message}>
    {error !== undefined && !data?.vehicles.length ? (
      <>
        <FailedIcon />
        <p role="alert">{S.flLoadFailed}</p>
        <KsButton look="tinted" onClick={() => void reload()}>
          {S.ctRetry}
        </KsButton>
      </>
    ) : data ? (
      <>
        <NoPlaceIcon />
        <p>{S.flNoGps}</p>
      </>
    ) : (
      <KsSpinner />
    )}
  </div>
);
