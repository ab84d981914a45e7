/*
 * Shows what a vehicle's diagnostic port last reported and loads it again every three seconds. The
 * page takes the vehicle from the address and passes each loaded snapshot down: `Readings` draws
 * the check-engine lamp, the figures and the VIN, and `FaultCodes` lists the stored codes. A
 * snapshot without any data gives an empty state instead.
 */
import type { CSSProperties } from "react";
import RepairIcon from "~icons/material-symbols/car-repair-outline-rounded";
import FineIcon from "~icons/material-symbols/check-circle-outline-rounded";
import CarIcon from "~icons/material-symbols/directions-car-outline-rounded";
import ClockIcon from "~icons/material-symbols/schedule-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsCard, KsEmptyState, KsNote } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { useNow } from "@/utils/useNow";
import { KsPage } from "@/widgets/page/KsPage";
import { RefreshButton } from "@/widgets/page/RefreshButton";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import type { ObdSnapshot } from "../data/ObdSnapshot";
import { useVehicleAtAddress } from "../data/useFleet";
import styles from "./DiagnosticsPage.module.css";
import { FaultCodes } from "./FaultCodes";
import { lampText, readingsOf, staleText } from "./obdWording";

/** The same in every language. */
const vinLabel = "VIN";

export const DiagnosticsPage = () => {
  const { deviceId, deviceName } = useVehicleAtAddress();
  // The id comes straight from the address, so loading doesn't wait for the vehicle's name. The
  // key contains the id, which keeps one vehicle's readings from showing under another.
  const obd = useLoad({
    key: fleetKeys.of(deviceId, "obd"),
    load: ({ client }) => FleetRepository.fetchObd(client, deviceId),
    every: 3000,
  });
  // One translated text holds the title and the advice, parted by a blank line. `split` always
  // gives a first part, which the `!` below relies on; a translation without the blank line leaves
  // `advice` undefined.
  const [noData, advice] = S.fxNoObd.split("\n\n");

  return (
    <KsPage
      wide
      title={S.fxObdTitle}
      subtitle={deviceName}
      actions={<RefreshButton onRefresh={obd.reload} />}
      load={obd}
    >
      {(snapshot) =>
        snapshot.hasData ? (
          <>
            <Readings snapshot={snapshot} />
            <FaultCodes id={deviceId} name={deviceName} codes={snapshot.codes} />
          </>
        ) : (
          <KsEmptyState icon={RepairIcon} title={noData!} message={advice} />
        )
      }
    </KsPage>
  );
};

const Readings = ({ snapshot }: { snapshot: ObdSnapshot }) => {
  // Age is measured against the current time, not the time of loading, because a reload can
  // succeed and still return old values.
  const stale = staleText(snapshot, useNow("second"));
  // A lamp that was never reported is undefined, not 0, so it doesn't count as calm.
  const isCalm = snapshot.mil === 0 && !stale;
  // A lit lamp comes first and warns even when the reading is old. With `mil` at 0 the sign is
  // green only while the reading is fresh; an old 0 or a missing value gets the grey clock, since
  // neither shows that all is well now.
  const [LampIcon, color] =
    snapshot.mil === 1
      ? [WarningIcon, Ks.palette.danger]
      : isCalm
        ? [FineIcon, Ks.palette.success]
        : [ClockIcon, "var(--ks-text-lo)"];
  return (
    <>
      {stale && <KsNote icon={ClockIcon} color={Ks.palette.warning} text={stale} />}
      <output className={styles.lamp} style={{ "--color": color, color: Ks.ink(color) } as CSSProperties}>
        <LampIcon aria-hidden />
        {lampText(snapshot)}
      </output>
      <dl className={styles.readings}>
        {readingsOf(snapshot).map(({ label, icon: Icon, value, unit, color }) => (
          <div key={label}>
            <dt>
              <Icon />
              {label}
            </dt>
            <dd style={{ color: color && Ks.ink(color) }}>
              <bdi>
                {value ?? "—"}
                {unit && <small> {unit}</small>}
              </bdi>
            </dd>
          </div>
        ))}
      </dl>
      {snapshot.vin !== undefined && (
        <KsCard>
          <p className={styles.vin}>
            <CarIcon />
            {vinLabel}
            <strong dir="ltr">{snapshot.vin}</strong>
          </p>
        </KsCard>
      )}
    </>
  );
};
