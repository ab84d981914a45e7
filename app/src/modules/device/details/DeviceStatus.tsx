/*
 * Sums up the state of a device in one card: icon, presence, place, what needs attention and three
 * figures. Most of it comes from the row that is passed in; capabilities and latest readings are
 * loaded here only to choose the icon. When the page's data is old, presence reads as unknown and
 * the accent colour goes.
 */
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsCard, KsFigure, KsFigures, KsIconChip, KsLine, KsNote, KsParts } from "@/config/themes";
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { useNow } from "@/utils/useNow";
import { useIsOld } from "@/core/data/pageAge";
import type { DeviceRow } from "../DeviceApi";
import { useCapabilities } from "../deviceQueries";
import { deviceIcon } from "../deviceWording";
import { localAttention, percentText, presence, uptimeText } from "../statusWords";
import styles from "./DeviceStatus.module.css";
import { useLatest } from "./useLatest";

export const DeviceStatus = ({ row }: { row: DeviceRow }) => {
  const { id, online, location, site, rssi, uptimeSec, availability, alarms } = row;
  // One clock for presence and attention, so both judge the age of the row by the same moment.
  const now = useNow();
  const isOld = useIsOld();
  const capabilities = useCapabilities(id).data ?? undefined;
  // Until the readings arrive, or if they fail, the icon is chosen without them; the card doesn't
  // wait.
  const readings = useLatest(id).data ?? {};
  // Either half may be missing: a location without a site stands alone, without the dot. With
  // neither, the text is empty and the line is left out.
  const place = [location, site?.name].filter(Boolean).join(" · ");
  const attention = localAttention(row, now);
  // The data-online attribute is dropped rather than set to false, because React would write
  // "false" and a style that tests for its presence would still match. Signal is shown only while
  // online, and a figure of 0 still counts as a value.
  return (
    <KsCard gap={14}>
      <KsLine gap={14}>
        <KsIconChip
          icon={deviceIcon({ capabilities, readings })}
          size={52}
          color={online && !isOld ? Ks.palette.accent : "var(--ks-text-lo)"}
        />
        <div>
          <p className={styles.presence} data-online={(online && !isOld) || undefined}>
            {isOld ? S.cpUnknown : presence(row, now)}
          </p>
          {place && (
            <bdi className={styles.place}>
              <KsParts text={place} />
            </bdi>
          )}
        </div>
      </KsLine>
      {attention.length > 0 && (
        <KsNote
          boxed
          icon={WarningIcon}
          color={alarms.worst === "CRITICAL" ? Ks.palette.danger : Ks.palette.warning}
          text={attention.join(" · ")}
        />
      )}
      <div className={styles.figures}>
        <KsFigures plain columns={3}>
          <KsFigure
            label={S.lbkSignal}
            value={online && rssi !== undefined ? numberText(rssi, 0) : undefined}
            unit="dBm"
          />
          <KsFigure
            label={S.ctDiagUptime}
            value={uptimeSec === undefined ? undefined : uptimeText(uptimeSec)}
          />
          <KsFigure
            label={S.prdAvailability}
            value={availability === undefined ? undefined : percentText(availability)}
            unit="%"
          />
        </KsFigures>
      </div>
    </KsCard>
  );
};
