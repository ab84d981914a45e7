/*
 * Draws one site as a card: a row with its name, counts and status, and below it a chip for each
 * device up to a limit. The card keeps no state and decides nothing about rights. It passes taps
 * on to the handlers it is given, and a missing handler leaves that part without an action.
 */
import SiteIcon from "~icons/material-symbols/domain-rounded";
import MainIcon from "~icons/material-symbols/home-work-outline-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import { Ks, KsCard, KsChip, KsRow, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { shownName } from "../data/dataWording";
import type { Site, SiteDevice } from "./Site";
import styles from "./SiteCard.module.css";

interface Props {
  site: Site;
  /**
   * Must be passed even when undefined, so that a caller can't forget to decide whether the site
   * may be opened.
   */
  onTap: (() => void) | undefined;
  onTapDevice: ((device: SiteDevice) => void) | undefined;
}

/**
 * With 15 devices, 12 get a chip and the text after them counts the other 3. With exactly 12 there
 * is no such text.
 */
const mostChips = 12;
const { accent, teal, success } = Ks.palette;

/**
 * The people count adds guests to those who belong to the site: 4 and 2 show as 6. A chip's
 * handler is built only if `onTapDevice` exists, since a wrapper made regardless would look
 * tappable and do nothing.
 */
export const SiteCard = ({ site, onTap, onTapDevice }: Props) => {
  const { name, isPrimary, current, devices, people, guests } = site;
  return (
    <article aria-label={name}>
      <KsCard padding={0} className={styles.card}>
        <KsRow
          title={name}
          subtitle={
            <span className={styles.counts}>
              <span>{S.cpDevices(devices.length)}</span>{" "}
              <span>{S.csPeople(people.length + guests.length)}</span>
            </span>
          }
          icon={isPrimary ? MainIcon : SiteIcon}
          tint={isPrimary ? accent : teal}
          onTap={onTap}
          trailing={
            (isPrimary || current) && (
              <span className={styles.pills}>
                {isPrimary && <KsStatusPill label={S.csMain} color={accent} />}
                {current && <KsStatusPill label={S.csHere} color={success} dot />}
              </span>
            )
          }
        />
        {devices.length > 0 && (
          <div className={styles.devices}>
            {devices.slice(0, mostChips).map((device) => (
              <KsChip key={device.id} icon={DeviceIcon} onTap={onTapDevice && (() => onTapDevice(device))}>
                {shownName(device)}
              </KsChip>
            ))}
            {devices.length > mostChips && <span>{S.csMore(devices.length - mostChips)}</span>}
          </div>
        )}
      </KsCard>
    </article>
  );
};
