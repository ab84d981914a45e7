/*
 * Draws one device of the data page's list, with its stored amount above its retention, and skips
 * the drawing while its props are equal in content.
 */
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import { Ks, KsRow } from "@/config/themes";
import { memo } from "@/utils/locale/memo";
import { sameJson } from "@/utils/sameJson";
import styles from "./data.module.css";
import type { DataDevice } from "./DataOverview";
import { measuredLine, retentionLine, shownName } from "./dataWording";

interface Props {
  device: DataDevice;
  /**
   * The first row has no divider. A device that moves into or out of first place is drawn again,
   * because isUnchanged compares this too.
   */
  isFirst: boolean;
  /**
   * Undefined makes the row impossible to tap. It is compared by identity, so the caller must pass
   * the same function from render to render.
   */
  onOpen: ((device: DataDevice) => void) | undefined;
}

/** A poll draws only the devices that it changed. */
const isUnchanged = (before: Props, now: Props) =>
  before.isFirst === now.isFirst && before.onOpen === now.onOpen && sameJson(before.device, now.device);

/**
 * The accent tint marks a device that follows the company's period, and teal one with a period of
 * its own, including "forever".
 */
export const DataDeviceRow = memo(
  ({ device, isFirst, onOpen }: Props) => (
    <div className={isFirst ? undefined : styles.divided}>
      <KsRow
        title={shownName(device)}
        subtitle={
          <>
            <span className={styles.line}>
              <bdi>{measuredLine(device)}</bdi>
            </span>{" "}
            <span className={styles.line}>{retentionLine(device)}</span>
          </>
        }
        icon={DeviceIcon}
        tint={device.days === undefined ? Ks.palette.accent : Ks.palette.teal}
        onTap={onOpen && (() => onOpen(device))}
      />
    </div>
  ),
  isUnchanged,
);
