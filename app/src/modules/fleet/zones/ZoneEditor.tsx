/*
 * Edits the name and radius of one zone and offers to delete it or close the panel. It keeps no
 * state of its own: changes go straight to the caller, which passes the updated zone back in.
 */
import CloseIcon from "~icons/material-symbols/close-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import RingIcon from "~icons/material-symbols/radio-button-unchecked";
import { KsButton, KsIconButton, KsLine, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { clamp, round } from "@/utils/round";
import { Measure } from "../office/MapEditor";
import styles from "./zones.module.css";
import { nameOf, radiusOf, type Zone } from "./zones";

interface Props {
  zone: Zone;
  /**
   * Gets just the changed field, which the caller must merge into the zone. Replacing the zone
   * with it would lose the rest.
   */
  onChange: (changes: Zone) => void;
  onDelete: () => void;
  onClose: () => void;
}

/**
 * In metres, like radius_m.
 */
const [least, most] = [10, 5000];

/** A radius beyond the slider's ends stays until the slider is moved. */
export const ZoneEditor = ({ zone, onChange, onDelete, onClose }: Props) => {
  // For display: a stored radius of 7200 shows as 5000, on the slider and in its label alike.
  const radius = round(clamp(radiusOf(zone), least, most));
  return (
    <>
      <div className={styles.name}>
        <KsTextField
          label={S.fxZoneName}
          autoComplete="off"
          value={nameOf(zone)}
          onChange={(name) => onChange({ name })}
        />
        <KsIconButton icon={CloseIcon} label={S.close} onClick={onClose} />
      </div>
      <Measure
        icon={RingIcon}
        label={S.fxRadius(radius)}
        min={least}
        max={most}
        value={radius}
        onChange={(metres) => onChange({ radius_m: metres })}
      />
      <KsLine gap={0} wrap justify="end">
        <KsButton look="text" danger icon={DeleteIcon} onClick={onDelete}>
          {S.fxDeleteZone}
        </KsButton>
      </KsLine>
    </>
  );
};
