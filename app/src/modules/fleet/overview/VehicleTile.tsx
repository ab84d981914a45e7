/*
 * Draws one vehicle of the overview in one of two forms. Normally it is a card that opens the
 * vehicle, with a separate button to locate it. While selecting, it is a checkbox with neither
 * avatar nor locate button. The parent owns the selection and decides what a tap does.
 */
import EmptyBoxIcon from "~icons/material-symbols/check-box-outline-blank";
import CheckedIcon from "~icons/material-symbols/check-box-rounded";
import OpenIcon from "~icons/material-symbols/chevron-right-rounded";
import LocateIcon from "~icons/material-symbols/my-location-outline-rounded";
import { KsCard, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import type { Vehicle } from "../data/Vehicle";
import { StatusAvatar } from "../vehicle/VehicleStatus";
import { statusColor, statusLine } from "../vehicle/vehicleWording";
import styles from "./VehicleTile.module.css";

interface Props {
  vehicle: Vehicle;
  now: number;
  selecting: boolean;
  selected: boolean;
  /**
   * Serves both forms: as the card's tap, and as the checkbox's change. The parent has to tell
   * them apart by `selecting`.
   */
  onTap: () => void;
  onLocate: () => void;
}

/**
 * 8% accent over 92% card colour, mixed by the browser, so it follows the theme's variables.
 */
const tinted = "color-mix(in srgb, var(--ks-accent) 8%, var(--ks-card))";

export const VehicleTile = ({ vehicle, now, selecting, selected, onTap, onLocate }: Props) => {
  // Shared by both forms, so that name and status read the same in each.
  const words = (
    <span className={styles.words}>
      <strong dir="auto">{vehicle.name}</strong>
      <span className={styles.status}>
        <span className={styles.dot} style={{ background: statusColor(vehicle, now) }} />
        <span dir="auto">{statusLine(vehicle, now)}</span>
      </span>
    </span>
  );
  const color = selected ? tinted : undefined;
  // The `label` around the checkbox makes the whole tile toggle it. The input is controlled, so
  // the tick changes when `selected` does. A vehicle without a position keeps its locate button,
  // but disabled.
  return (
    <article aria-label={vehicle.name}>
      {selecting ? (
        <KsCard padding={0} color={color}>
          <label className={styles.tile}>
            <input type="checkbox" aria-label={vehicle.name} checked={selected} onChange={onTap} />
            <span className={styles.box}>{selected ? <CheckedIcon /> : <EmptyBoxIcon />}</span>
            {words}
          </label>
        </KsCard>
      ) : (
        <KsCard padding={0} color={color} withControls label={vehicle.name} onTap={onTap}>
          <div className={styles.tile}>
            <StatusAvatar vehicle={vehicle} now={now} />
            {words}
            <KsIconButton
              icon={LocateIcon}
              size={20}
              label={S.flLocate}
              disabled={!vehicle.position}
              onClick={onLocate}
            />
            <OpenIcon className={styles.open} />
          </div>
        </KsCard>
      )}
    </article>
  );
};
