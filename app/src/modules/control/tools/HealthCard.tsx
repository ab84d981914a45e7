/*
 * Sums up a device's health on one card. What localAttention finds decides its look: the first
 * finding is the headline, the others follow below, and without any a calmer phrase stands in.
 * Data that is too old counts as a warning too, since it can't show that all is well.
 */
import FineIcon from "~icons/material-symbols/check-circle-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsCard, KsChip, KsIconChip, KsLine, KsParts, KsPressable, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { DeviceRow } from "@/modules/device/DeviceApi";
import { localAttention, percentText, presence } from "@/modules/device/statusWords";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { useNow } from "@/utils/useNow";
import { useIsOld } from "@/core/data/pageAge";
import styles from "./tools.module.css";

export const HealthCard = ({ row }: { row: DeviceRow }) => {
  const { id, site, availability, firmware, alarms, tags } = row;
  const now = useNow();
  const isOld = useIsOld();
  // The order matters: the first finding becomes the headline. With none, first is undefined and
  // others is empty.
  const [first, ...others] = localAttention(row, now);
  // A minor alarm needs no attention, but "nothing to look at" would be wrong.
  const hasOnlyAlarms = !first && alarms.active > 0;
  // Used only when there is no finding. Age is tested first, because old data supports neither of
  // the other phrases. On a fresh page with one active alarm and no finding, the headline is the
  // device's presence.
  const calm = isOld ? S.cpUnknown : hasOnlyAlarms ? presence(row, now) : S.ctNothingToLook;
  // Presence is left out when the headline has it already or the data is old. The falsy entries
  // are filtered out before joining. Availability is compared with undefined so that a device that
  // was online 0% of the week still says so.
  const facts = [
    !hasOnlyAlarms && !isOld && presence(row, now),
    site?.name,
    availability !== undefined && S.ctOnlineThisWeek(percentText(availability)),
    firmware && `FW\u00a0${firmware}`,
  ];
  const openAlarms = () => navigateTo(pathTo("/alarms/device/:id", { id, name: DeviceRow.title(row) }));
  return (
    <KsCard padding={14} gap={10}>
      <div className={styles.health}>
        <KsIconChip
          icon={first || isOld ? WarningIcon : FineIcon}
          color={first || isOld ? Ks.palette.warning : Ks.palette.success}
        />
        <div className={styles.headline}>
          <strong>{first ?? calm}</strong>
          {alarms.active > 0 && (
            <KsPressable className={styles.alarms} onTap={openAlarms}>
              <KsStatusPill label={S.ctAlarmCount(alarms.active)} color={Ks.palette.danger} />
            </KsPressable>
          )}
        </div>
        <p>
          <KsParts text={facts.filter(Boolean).join(" · ")} />
        </p>
      </div>
      {others.length > 0 && (
        <p className={styles.more} style={{ color: Ks.ink(Ks.palette.warning) }}>
          <KsParts text={others.join(" · ")} />
        </p>
      )}
      {tags.length > 0 && (
        <KsLine gap="0 8px" wrap>
          {tags.map((tag) => (
            <KsChip key={tag}>{tag}</KsChip>
          ))}
        </KsLine>
      )}
    </KsCard>
  );
};
